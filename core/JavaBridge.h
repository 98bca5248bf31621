#pragma once

#include <functional>
#include <optional>
#include <string>
#include <variant>
#include <vector>

/** What only the platform can do: the app's Java part on Android, the host on a desktop. A call that fails
 * gives the value named here and is over; nothing waits for the player. */

/** Leaves the game. */
void finishGame();
/** Empty when unknown. */
std::string getMDeviceID();
/** The phone number, which is the account of a login by phone; empty when unknown. */
std::string getMNumber();
/** The page for a new password. 1, or -1. */
int openPasswordUrl();
/** The user centre and the forum of the platform that distributes the game. */
void enterPlatform();
void klEnterAppBBS();
/** The player's word to the makers. */
void BackAddvent();
/** Starts a payment under an order id of its own. */
void pay(const char*, const char* area, const char* currency, float price, float price2, int amount,
         const char*);
/** Opens web pages: the first at addresses that get the player's account added, the second as it is given.
 *  1, or -1 where there is no such page. */
int openGoldUrl(const char* url, const char* url2, const char* url3);
int openBRPayURL(std::string url);
void initSDK();
/** Puts the channel that the app was sold through behind the retail id. */
void setChannelID();

/** Called by the Java part after a login of its own: shows partition selection. */
void loginOK();

std::string GetOrderId();
/** The address with role, area and device behind it, signed. */
std::string getUsefulUrl(const char* base);

using JavaValue = std::variant<int, float, std::string>;
/** Calls a static method of the app's Java part. Gives the text it returns (empty if it returns none), or
 * nothing when the call fails. Set while a Java VM runs; until then the host answers. */
inline std::function<std::optional<std::string>(const char* method, const char* signature,
                                                const std::vector<JavaValue>& arguments)>
    javaCall;
