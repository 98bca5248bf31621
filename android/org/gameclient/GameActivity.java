package org.gameclient;

import android.os.Bundle;
import android.provider.Settings;
import org.libsdl.app.SDLActivity;

/** The activity that plays the game. An app extends it with what only its owner knows. */
public abstract class GameActivity extends SDLActivity implements GamePlatform {
    @Override
    protected void onCreate(Bundle savedInstanceState) {
        PlatformCommit.setPlatform(this);
        super.onCreate(savedInstanceState);
    }

    /** SDL looks for the game in the last one, which needs the first. */
    @Override
    protected String[] getLibraries() {
        return new String[] {"SDL2", "gameclient"};
    }

    /**
     * Ends the game, and thereby the activity. If that went first, an app that is opened again at once would run two
     * games in one process.
     */
    @Override
    public void finishgame() {
        nativeSendQuit();
    }

    @Override
    public String getAndroidId() {
        return Settings.Secure.getString(getContentResolver(), Settings.Secure.ANDROID_ID);
    }

    @Override
    public void openUrl(String url) {
        openURL(url);
    }
}
