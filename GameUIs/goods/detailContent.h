#pragma once

#include "GameUIs/goods/DetailLines.h"

/** The lines, pictures and description of a popup as one node, `width` wide with its margins and as high as
 *  it takes. What is too wide wraps. */
Node* detailContent(const DetailLines& what, float width);
