import org.gameclient.GamePlatform;
import org.gameclient.GameRenderer;
import org.gameclient.PlatformCommit;

/** Plays the app's activity: notes what it is asked. */
public final class StandIn implements GamePlatform {
    private static final StringBuilder calls = new StringBuilder();
    private static final String CHINESE = "\u5f20\u4e09\ud83d\ude00";

    public static void install() {
        PlatformCommit.setPlatform(new StandIn());
    }

    public static void load(String library) {
        System.load(library);
    }

    /** The calls since the last time, one a line. */
    public static String takeCalls() {
        String taken = calls.toString();
        calls.setLength(0);
        return taken;
    }

    public static void drawFirstFrame() {
        GameRenderer.firstFrame(960, 640);
    }

    public static void leaveAndComeBack() {
        GameRenderer.enterBackground();
        GameRenderer.enterForeground();
    }

    private static void note(Object... call) {
        for (Object part : call) calls.append(part).append(' ');
        calls.setCharAt(calls.length() - 1, '\n');
    }

    public void finishgame() {
        note("finishgame");
    }

    public String getAndroidId() {
        note("getAndroidId");
        return "device-1";
    }

    public String getMNumber() {
        return CHINESE;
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

    public void openUrl(String url) {
        if (url.isEmpty()) throw new IllegalArgumentException("no address");
        note("openUrl", url.equals(CHINESE) ? "as typed" : url);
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
