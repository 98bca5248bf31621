#pragma once

#include "sample/server/Answer.h"

struct CLoginData;

namespace sample {

/** Whether a login (20004, 20005) brings the password that it needs. */
bool hasRightPassword(const Request& request);
/** The account is in: its tokens and its roles. From now on the request's device knows it. */
CLoginData accountLogin(const Request& request);
/** What the login of an account gives, and the choice of a role sends back. */
std::string tokenOf(const std::string& account);

} // namespace sample
