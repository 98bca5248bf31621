#pragma once

/** Adds the smithy's pages and windows to the registries. */
void addSmithy();
