#pragma once

/** Adds the pages and windows of this folder to the registries. Called once, before launch. */
void addLogin();
