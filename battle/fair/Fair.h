#pragma once

/** The fair arenas: tournaments of sixteen, fought with borrowed heroes. */
void addFair();
