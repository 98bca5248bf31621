#pragma once

class ByteArray;

/** Some requests the client sends by itself while the player does something else. */

/** Its answer leaves the wait layer open: that belongs to another request, which could else be sent twice. */
bool nobodyWaitsFor(int actionId);

/** Something other than the answer has come to a request that is repeated every few seconds. Only its sender
 *  hears of that, or the player would get an alert as often. */
bool isLostPoll(const ByteArray& packet);
