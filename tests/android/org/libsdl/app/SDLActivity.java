package org.libsdl.app;

import android.content.ContentResolver;
import android.os.Bundle;

/**
 * Behaves as SDL's own activity does on a phone: it loads the libraries and has the last one play on a thread of its
 * own. Their process, and all that is static in them, outlives the activity.
 */
public class SDLActivity {
    private Thread game;

    protected void onCreate(Bundle savedInstanceState) {
        String[] libraries = getLibraries();
        for (String library : libraries) System.loadLibrary(library);
        String last = System.mapLibraryName(libraries[libraries.length - 1]);
        game = new Thread(() -> runMain(last));
        game.start();
    }

    protected void onDestroy() {
        if (!isFinished()) nativeSendQuit();
        try {
            game.join();
        } catch (InterruptedException interrupted) {
            throw new IllegalStateException(interrupted);
        }
    }

    /** Whether the game has ended by itself, upon which a phone destroys the activity. */
    protected boolean isFinished() {
        return !game.isAlive();
    }

    protected String[] getLibraries() {
        return new String[] {"SDL2", "main"};
    }

    protected ContentResolver getContentResolver() {
        return new ContentResolver();
    }

    /** Calls the library's SDL_main. */
    private static native void runMain(String library);

    /** Discards the events that wait, and queues SDL_QUIT. */
    public static native void nativeSendQuit();

    public static int openURL(String url) {
        return url.startsWith("http") ? 0 : -1;
    }
}
