#pragma once

/** Takes away what a test has left in the program, so that tests can run in one process and in any order.
 *  It happens by itself after every test; only then the pictures go too. */
void wipeSlate();
