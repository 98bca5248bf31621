#pragma once

struct Options;

/** Stands in for the phone: its number and its device id are made once and kept in the writable folder,
 * unless the player names others. */
void answerAsDevice(const Options& options);
