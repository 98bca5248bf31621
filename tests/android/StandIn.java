import android.os.Process;
import org.gameclient.GameActivity;
import org.gameclient.PlatformCommit;

/** The activity of an app: notes what it is asked. */
public final class StandIn extends GameActivity {
    private static final StringBuilder calls = new StringBuilder();
    private static final String CHINESE = "\u5f20\u4e09\ud83d\ude00";

    public static void install() {
        PlatformCommit.setPlatform(new StandIn());
    }

    private static StandIn app;
    private String number = CHINESE;

    /** A player touches the app's icon. */
    public static void open(String number) {
        Process.isKilled = false;
        app = new StandIn();
        app.number = number;
        app.onCreate(null);
    }

    /** The phone takes the app away. */
    public static void close() {
        app.onDestroy();
    }

    /** "yes" once the app has finished and ended its process. */
    public static String hasEnded() {
        return app.isFinishing() && Process.isKilled ? "yes" : "no";
    }

    /** The calls since the last time, one a line. */
    public static String takeCalls() {
        String taken = calls.toString();
        calls.setLength(0);
        return taken;
    }

    private static void note(Object... call) {
        for (Object part : call) calls.append(part).append(' ');
        calls.setCharAt(calls.length() - 1, '\n');
    }

    @Override
    public void finishgame() {
        note("finishgame");
        super.finishgame();
    }

    @Override
    public String getAndroidId() {
        note("getAndroidId");
        return super.getAndroidId();
    }

    public String getMNumber() {
        return number;
    }

    public void openPasswordView() {
        note("openPasswordView");
    }

    public void enterPlatform() {
        note("enterPlatform");
    }

    public int userFeedback() {
        note("userFeedback");
        return 5;
    }

    public void klEnterAppBBS() {
        note("klEnterAppBBS");
    }

    public void pay(String orderId, String area, String currency, float price, float price2, int amount) {
        note("pay", orderId, area, currency, price, price2, amount);
    }

    public void openGoldWebView(String url, String url2, String url3) {
        note("openGoldWebView", url, url2, url3);
    }

    @Override
    public void openUrl(String url) {
        if (url.isEmpty()) throw new IllegalArgumentException("no address");
        note("openUrl", url.equals(CHINESE) ? "as typed" : url);
        super.openUrl(url);
    }

    public void initSDK() {
        note("initSDK");
    }

    public String getChannelID() {
        return "77";
    }

    private final java.util.Map<String, String> keystore = new java.util.HashMap<>();

    public void keepPassword(String account, String password) {
        keystore.put(account, password);
    }

    public String findPassword(String account) {
        return keystore.get(account);
    }

    public void forgetPassword(String account) {
        keystore.remove(account);
    }
}
