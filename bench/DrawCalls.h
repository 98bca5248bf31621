#pragma once

#include <functional>
#include <vector>

/** What a frame draws, as bare SDL calls. */
using DrawCalls = std::vector<std::function<void()>>;

/** Draws a frame and keeps its calls. Colours and blending aren't among them: the textures still have those
 *  of this frame. */
DrawCalls record(const std::function<void()>& frame);
