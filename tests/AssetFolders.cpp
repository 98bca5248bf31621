/*
 * Defines the folder of the art from the build's ART macro.
 */
#include "tests/AssetFolders.h"

const std::string ArtFolder = ART;
