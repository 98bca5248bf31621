package org.gameclient;

/** The class that the native game looks for: it passes every call on to the app's activity. */
public final class PlatformCommit {
    private static volatile GamePlatform platform;

    private PlatformCommit() {}

    public static void setPlatform(GamePlatform platform) {
        PlatformCommit.platform = platform;
    }

    public static void finishgame() {
        platform.finishgame();
    }

    public static String getAndroidId() {
        return platform.getAndroidId();
    }

    public static String getMNumber() {
        return platform.getMNumber();
    }

    public static void openPasswordView() {
        platform.openPasswordView();
    }

    public static void enterPlatform() {
        platform.enterPlatform();
    }

    public static int userFeedback() {
        return platform.userFeedback();
    }

    public static void klEnterAppBBS() {
        platform.klEnterAppBBS();
    }

    public static void pay(String orderId, String area, String currency, float price, float price2, int amount) {
        platform.pay(orderId, area, currency, price, price2, amount);
    }

    public static void openGoldWebView(String url, String url2, String url3) {
        platform.openGoldWebView(url, url2, url3);
    }

    public static void openUrl(String url) {
        platform.openUrl(url);
    }

    public static void initSDK() {
        platform.initSDK();
    }

    public static String getChannelID() {
        return platform.getChannelID();
    }

    public static void keepPassword(String account, String password) {
        platform.keepPassword(account, password);
    }

    public static String findPassword(String account) {
        return platform.findPassword(account);
    }

    public static void forgetPassword(String account) {
        platform.forgetPassword(account);
    }
}
