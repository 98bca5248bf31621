/*
 * Reads an account and a device id from a text file in the writable folder, makes and saves both
 * when the id is absent, and hands them to platformAnswers unless the options name others.
 */
#include "host/Device.h"

#include "core/Platform.h"
#include "core/files/CCFileManager.h"
#include "engine/Files.h"
#include "host/Options.h"

#include <random>
#include <sstream>

static std::string randomText(size_t length, const std::string& characters) {
    std::random_device random;
    std::string text;
    while (text.size() < length) text += characters[random() % characters.size()];
    return text;
}

void answerAsDevice(const Options& options) {
    const std::string path = engine::Files::instance().writableFolder() + "Device.txt";
    std::string account, device;
    std::istringstream(engine::Files::instance().read(path).value_or("")) >> account >> device;
    // The id is read last, so an empty one means that the file was missing, empty or cut short.
    // Both are then made anew.
    if (device.empty()) {
        account = "10" + randomText(9, "0123456789"); // no phone has a number that begins so
        device = randomText(16, "0123456789abcdef");
        if (!CCFileManager::Instance()->saveTextToPath(path, account + '\n' + device + '\n'))
            engine::log("So the next start will be another account, and its roles can't be found again.");
    }
    platformAnswers.account = options.account.empty() ? account : options.account;
    platformAnswers.deviceId = options.device.empty() ? device : options.device;
}
