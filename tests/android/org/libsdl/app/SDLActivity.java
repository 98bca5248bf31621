package org.libsdl.app;

import android.content.ContentResolver;
import android.os.Bundle;
import android.os.Process;

/**
 * Behaves as SDL's own activity does on a phone: it loads the libraries and has the last one play on a thread of its
 * own. Their process, and all that is static in them, outlives an activity that the phone destroys.
 */
public class SDLActivity {
    private Thread game;
    private volatile boolean finishing, destroyed;

    protected void onCreate(Bundle savedInstanceState) {
        String[] libraries = getLibraries();
        for (String library : libraries) System.loadLibrary(library);
        String last = System.mapLibraryName(libraries[libraries.length - 1]);
        game = new Thread(() -> {
            runMain(last);
            finish();
        });
        game.start();
    }

    protected void onDestroy() {
        destroyed = true;
        nativeSendQuit();
        try {
            game.join();
        } catch (InterruptedException interrupted) {
            throw new IllegalStateException(interrupted);
        }
    }

    public void finish() {
        finishing = !Process.isKilled; // or it is too late
    }

    public boolean isFinishing() {
        return finishing;
    }

    public boolean isDestroyed() {
        return destroyed;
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
