#include "host/Host.h"
#include "host/Welcome.h"

int main(int argc, char** argv) {
    return runHost(argc, argv,
                   {.start = [](const Options&) { Director::instance().replaceScene(welcomeScene()); }});
}
