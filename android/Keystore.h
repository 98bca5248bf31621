#pragma once

#include "core/Platform.h"

/** The keystore of the app, in which its Java part remembers passwords. */
PasswordStore appKeystore();
