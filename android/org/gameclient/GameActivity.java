package org.gameclient;

import android.os.Bundle;
import android.os.Process;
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

    /** Lets the game end in its own time. SDL then finishes the activity. */
    @Override
    public void finishgame() {
        nativeSendQuit();
    }

    /**
     * Ends the process, too, mostly before {@code onPause}. Else Android would destroy the activity a second or two
     * later, and SDL then end the game of whoever has opened the app again. Where Android destroys the activity by
     * itself, the process has to live on: another one of the app, such as a payment, may be open.
     */
    @Override
    public void finish() {
        super.finish();
        if (!isDestroyed()) Process.killProcess(Process.myPid());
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
