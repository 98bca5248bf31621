#pragma once

/** The escort map and its pages. */
void addEscort();
