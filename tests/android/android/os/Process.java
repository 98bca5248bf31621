package android.os;

/** The one that the app runs in. The tests' own has to go on. */
public final class Process {
    public static volatile boolean isKilled;

    public static int myPid() {
        return 1;
    }

    public static void killProcess(int pid) {
        isKilled = pid == myPid();
    }
}
