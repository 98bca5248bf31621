package org.gameclient;

/** What the app tells the native game, always on the thread that draws. */
public final class GameRenderer {
    private GameRenderer() {}

    /** Starts the game in a surface of this many pixels. Later calls, for a surface made anew, do nothing. */
    public static native void firstFrame(int width, int height);

    /** The player has left for another program: game and music stand still. Nothing before the first frame. */
    public static native void enterBackground();

    /** The player has come back. */
    public static native void enterForeground();
}
