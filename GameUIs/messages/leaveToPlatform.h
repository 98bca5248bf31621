#pragma once

#include <functional>

/** Opens a page of the app's Java part, such as payment or the forum. Where there is none, as on a desktop, a tip
 *  says so: the button would seem broken otherwise. */
void leaveToPlatform(const std::function<void()>& open);
