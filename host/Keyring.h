#pragma once

#include "core/Platform.h"

/** The user's keyring, by way of the Secret Service. Where none answers it keeps nothing, and says so once. */
PasswordStore desktopKeyring();
