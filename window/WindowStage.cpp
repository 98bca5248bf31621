#include "window/WindowStage.h"

#include "core/Platform.h"
#include "core/data/CPublicData.h"
#include "core/game.h"
#include "engine/TextInput.h"
#include "engine/WindowRenderer.h"
#include "window/Keys.h"

#include <stdexcept>
#include <thread>

using namespace std::chrono_literals;

static constexpr int Mouse = 0; // its finger
static constexpr const char* Title = "丹青群侠";

static bool usedDrivers = false;
/** The leak checker of debug builds asks this at the end: graphics drivers keep some memory for good. */
extern "C" int __lsan_is_turned_off() { return usedDrivers; }

WindowStage::WindowStage(int width, int height, bool scripted) : scripted(scripted) {
    usedDrivers = true;
    if (SDL_Init(SDL_INIT_VIDEO) == 0)
        window = SDL_CreateWindow(Title, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                                  SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (window) renderer = createWindowRenderer(window);
    if (!renderer) throw std::runtime_error(std::string("No window can be opened: ") + SDL_GetError());
    SDL_RendererInfo info{};
    software = SDL_GetRendererInfo(renderer, &info) == 0 && info.flags & SDL_RENDERER_SOFTWARE;
    SDL_StopTextInput(); // input methods wait until a text field wants them
    TextureCache::instance().setRenderer(renderer);
    canvas = std::make_unique<Canvas>(renderer);
    canvas->keepProportions();
    if (!SDL_HasScreenKeyboardSupport()) Keyboard::instance().info.area = {};
}

WindowStage::~WindowStage() {
    Keyboard::instance().info = {};
    TextureCache::instance().removeAll();
    TextureCache::instance().setRenderer(nullptr);
    if (renderer) SDL_DestroyRenderer(renderer);
    if (window) SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

bool WindowStage::frame() {
    SDL_Event event;
    if (background) SDL_WaitEventTimeout(nullptr, 250);
    while (SDL_PollEvent(&event)) handle(event);
    for (int i = framesDue(); i > 0 && !ended; --i) Director::instance().step();
    if (!skipsFrame()) {
        draw();
        SDL_RenderPresent(renderer);
    }
    return !ended;
}

bool WindowStage::skipsFrame() {
    constexpr auto LeftAlone = 3s;
    const bool isIdle = Clock::now() - lastEvent > LeftAlone && !CPublicData::instance()->getIsInBattle();
    skipped = software && isIdle && !skipped;
    return skipped;
}

int WindowStage::framesDue() {
    constexpr auto Frame = 16666667ns;
    constexpr int Most = 4; // after a long stop the game goes on where it was
    if (due - Clock::now() > 1ms) std::this_thread::sleep_until(due);
    const auto now = Clock::now();
    const int frames = std::clamp(int((now - due) / Frame) + 1, 1, Most);
    // A display that is nearly as fast as the game sets the pace: one frame each, never none and then two.
    const bool inStep = now - due < 1ms;
    due = inStep ? now + Frame : std::max(due + frames * Frame, now);
    return frames;
}

void WindowStage::draw() { Director::instance().draw(*canvas); }

bool WindowStage::save(const std::string& path) {
    draw();
    return canvas->save(path);
}

Point WindowStage::designPoint(int x, int y) const {
    SDL_Rect frame;
    SDL_RenderGetViewport(renderer, &frame);
    float left = 0, top = 0; // in pixels of the frame
    SDL_RenderWindowToLogical(renderer, x, y, &left, &top);
    const Size design = Director::instance().size();
    return {(left + 0.5f) * design.width / float(frame.w),
            design.height - (top + 0.5f) * design.height / float(frame.h)};
}

void WindowStage::handle(const SDL_Event& event) {
    lastEvent = Clock::now();
    TouchDispatcher& touches = Director::instance().touches();
    switch (event.type) {
    case SDL_QUIT:
        return end();
    case SDL_WINDOWEVENT:
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) setBackground(true);
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) setBackground(false);
        return;
    case SDL_MOUSEBUTTONDOWN:
        if (event.button.button == SDL_BUTTON_LEFT)
            touches.began(Mouse, designPoint(event.button.x, event.button.y));
        return;
    case SDL_MOUSEMOTION:
        if (event.motion.state & SDL_BUTTON_LMASK)
            touches.moved(Mouse, designPoint(event.motion.x, event.motion.y));
        return;
    case SDL_MOUSEBUTTONUP:
        if (event.button.button == SDL_BUTTON_LEFT)
            touches.ended(Mouse, designPoint(event.button.x, event.button.y));
        return;
    case SDL_KEYDOWN:
        return keyDown(event.key);
    case SDL_TEXTINPUT:
        return Keyboard::instance().insert(event.text.text);
    case SDL_TEXTEDITING:
        return Keyboard::instance().compose(event.edit.text);
    }
}

void WindowStage::keyDown(const SDL_KeyboardEvent& event) {
    static constexpr struct {
        SDL_Keycode code;
        const char* key;
        bool repeats;
    } keys[] = {
        {SDLK_F1, "menu", false},       {SDLK_F2, "shake", false},        {SDLK_RETURN, "enter", true},
        {SDLK_KP_ENTER, "enter", true}, {SDLK_BACKSPACE, "delete", true},
    };
    if (event.keysym.sym == SDLK_ESCAPE && !event.repeat) escape.press(Clock::now());
    for (const auto& [code, key, repeats] : keys)
        if (event.keysym.sym == code && (repeats || !event.repeat)) pressKey(key);
}

void WindowStage::setBackground(bool on) {
    if (scripted || background == on) return;
    background = on;
    Director& director = Director::instance();
    on ? director.pause() : director.resume();
    const auto& tell = on ? gameEvents.background : gameEvents.foreground;
    if (tell) tell();
}
