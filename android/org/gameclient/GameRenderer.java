package org.gameclient;

/** The native game's way to its first frame. */
public final class GameRenderer {
    private GameRenderer() {}

    /** Starts the game in a surface of this many pixels. Later calls, for a surface made anew, do nothing. */
    public static native void firstFrame(int width, int height);
}
