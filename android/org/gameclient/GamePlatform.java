package org.gameclient;

/** What the game asks of the app. The activity implements it and registers with {@link PlatformCommit}. */
public interface GamePlatform {
    void finishgame();

    String getAndroidId();

    /** The phone number, which is the account of a login by phone. */
    String getMNumber();

    void openPasswordView();

    /** The user centre of the platform that distributes the game. */
    void enterPlatform();

    int userFeedback();

    /** The platform's forum. */
    void klEnterAppBBS();

    void pay(String orderId, String area, String currency, float price, float price2, int amount);

    void openGoldWebView(String url, String url2, String url3);

    void openUrl(String url);

    void initSDK();

    String getChannelID();

    /**
     * Remembers an account's password in the app's keystore. Unless the app overrides this and the next two, a password
     * is remembered until the process ends.
     */
    default void keepPassword(String account, String password) {}

    /** Null or empty when none is kept. */
    default String findPassword(String account) {
        return null;
    }

    default void forgetPassword(String account) {}
}
