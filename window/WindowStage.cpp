/*
 * Runs the game in an SDL window. Both constructors go through open, which makes the window, the
 * renderer and the canvas in that order, each needing the one before. After that the caller
 * repeats frame: it handles the waiting events, lets as many game steps pass as the clock asks
 * for, and draws once. Events go on to the touch dispatcher, the director or the keyboard, with
 * places converted from window to design coordinates. Once ended is set, by an event or during a
 * step, frame returns false.
 */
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

// Set once a window is tried and never cleared, because the checker asks when the window is long
// gone.
static bool usedDrivers = false;
/** The leak checker of debug builds asks this at the end: graphics drivers keep some memory for good. */
extern "C" int __lsan_is_turned_off() { return usedDrivers; }

WindowStage::WindowStage() : onPhone(true) {
    SDL_DisplayMode screen{};
    // Without video the size stays 0 by 0, which does no harm: open then makes no window and
    // throws.
    if (video) SDL_GetDesktopDisplayMode(0, &screen);
    open(screen.w, screen.h, SDL_WINDOW_FULLSCREEN_DESKTOP);
}

WindowStage::WindowStage(int width, int height, bool scripted) : onPhone(false), scripted(scripted) {
    open(width, height, SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    // Has to follow open, which creates the canvas.
    canvas->keepProportions();
}

/** What only some systems know does nothing on the others. */
static void setHints() {
    SDL_SetHint(SDL_HINT_ORIENTATIONS, "LandscapeLeft LandscapeRight");
    SDL_SetHint(SDL_HINT_ANDROID_TRAP_BACK_BUTTON, "1");
    // Else each press would come twice.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
}

/** Its reports begin, if the device has one. It is closed with its subsystem. */
static void openAccelerometer() {
    for (int i = 0; i < SDL_NumSensors(); ++i)
        if (SDL_SensorGetDeviceType(i) == SDL_SENSOR_ACCEL) return void(SDL_SensorOpen(i));
}

void WindowStage::open(int width, int height, Uint32 flags) {
    usedDrivers = true;
    setHints();
    if (video)
        window.reset(
            SDL_CreateWindow(Title, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height, flags));
    // Without a window there is no renderer either, so the one check below catches both failures,
    // and a missing video subsystem too.
    if (window) renderer.reset(createWindowRenderer(window.get()));
    if (!renderer) throw std::runtime_error(std::string("No window can be opened: ") + SDL_GetError());
    SDL_RendererInfo info{};
    software = SDL_GetRendererInfo(renderer.get(), &info) == 0 && info.flags & SDL_RENDERER_SOFTWARE;
    SDL_StopTextInput(); // input methods wait until a text field wants them
    TextureCache::instance().setRenderer(renderer.get());
    canvas = std::make_unique<Canvas>(renderer.get());
    if (!SDL_HasScreenKeyboardSupport()) Keyboard::instance().info.area = {};
    openAccelerometer();
}

WindowStage::~WindowStage() {
    Keyboard::instance().info = {};
    // The textures belong to the renderer, so they go first: the members, and the renderer among
    // them, are destroyed only after this body has run.
    TextureCache::instance().removeAll();
    TextureCache::instance().setRenderer(nullptr);
}

bool WindowStage::frame() {
    SDL_Event event;
    // With a null pointer the event stays in the queue for the loop below. In the background this
    // slows the game to about four rounds a second, yet an event still wakes it at once.
    if (background) SDL_WaitEventTimeout(nullptr, 250);
    while (!ended && SDL_PollEvent(&event)) handle(event);
    if (ended) return false; // what follows may be for the next window, and this one may be gone
    noticeHiddenKeyboard();
    // A step can end the game too, so ended is asked before each one.
    for (int i = framesDue(); i > 0 && !ended; --i) Director::instance().step();
    if (!skipsFrame()) {
        draw();
        SDL_RenderPresent(renderer.get());
    }
    return !ended;
}

// Flipping the last answer gives every second frame: skipped, shown, skipped. Each event that
// handle gets, a sensor report included, starts the three seconds anew.
bool WindowStage::skipsFrame() {
    constexpr auto LeftAlone = 3s;
    const bool isIdle = Clock::now() - lastEvent > LeftAlone && !CPublicData::instance()->getIsInBattle();
    skipped = software && isIdle && !skipped;
    return skipped;
}

// Catches up by steps, not by drawing more. If due was 40 ms ago, 40 / 16.67 gives 2, plus 1 makes
// 3 frames, and due moves on by 50 ms to 10 ms from now. After 200 ms it would be 13, cut to 4;
// due would still lie in the past, so it becomes now and the rest of the delay is dropped.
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

// Goes from window coordinates to pixels of the viewport, then to design units, whose y grows
// upwards. The half aims at the middle of a pixel. With a viewport of 960 x 640 and a design of
// 480 x 320, pixel (100, 50) becomes (50.25, 294.75).
Point WindowStage::designPoint(int x, int y) const {
    SDL_Rect frame;
    SDL_RenderGetViewport(renderer.get(), &frame);
    float left = 0, top = 0; // in pixels of the frame
    SDL_RenderWindowToLogical(renderer.get(), x, y, &left, &top);
    const Size design = Director::instance().size();
    return {(left + 0.5f) * design.width / float(frame.w),
            design.height - (top + 0.5f) * design.height / float(frame.h)};
}

// SDL gives fingers as fractions from 0 to 1 of the window. Taking one off the size keeps 1.0 on
// the last pixel: 799 in a window 800 wide.
Point WindowStage::designPoint(const SDL_TouchFingerEvent& finger) const {
    int width = 0, height = 0;
    SDL_GetWindowSize(window.get(), &width, &height);
    return designPoint(int(finger.x * float(width - 1)), int(finger.y * float(height - 1)));
}

void WindowStage::noticeHiddenKeyboard() {
    const Keyboard& keyboard = Keyboard::instance();
    if (keyboard.field() && keyboard.coversScreen() && !SDL_IsTextInputActive()) keyboard.field()->detach();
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
    case SDL_APP_DIDENTERBACKGROUND: // some phones pause the game before it loses the focus
        return setBackground(true);
    case SDL_APP_DIDENTERFOREGROUND:
        return setBackground(false);
    // The flag lets the owner tell this end from a real one, through hasLostPictures.
    case SDL_RENDER_DEVICE_RESET:
        lostPictures = true;
        return end();
    case SDL_MOUSEBUTTONDOWN:
        if (event.button.button == SDL_BUTTON_LEFT)
            touches.began(Mouse, designPoint(event.button.x, event.button.y));
        return;
    case SDL_MOUSEMOTION:
        // A mouse moves without being pressed, a finger doesn't: only a drag with the left button
        // counts as a touch.
        if (event.motion.state & SDL_BUTTON_LMASK)
            touches.moved(Mouse, designPoint(event.motion.x, event.motion.y));
        return;
    case SDL_MOUSEBUTTONUP:
        if (event.button.button == SDL_BUTTON_LEFT)
            touches.ended(Mouse, designPoint(event.button.x, event.button.y));
        return;
    case SDL_FINGERDOWN:
        touches.cancelAll(); // a thumb at rest is no second finger, and two buttons must not act at once
        return touches.began(int(event.tfinger.fingerId), designPoint(event.tfinger));
    case SDL_FINGERMOTION:
        return touches.moved(int(event.tfinger.fingerId), designPoint(event.tfinger));
    case SDL_FINGERUP:
        return touches.ended(int(event.tfinger.fingerId), designPoint(event.tfinger));
    case SDL_SENSORUPDATE: {
        const auto& force = event.sensor.data;
        // SDL reports m/s², the director takes multiples of gravity: 9.80665 becomes 1.
        constexpr float G = SDL_STANDARD_GRAVITY;
        return Director::instance().accelerated(force[0] / G, force[1] / G, force[2] / G);
    }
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
        {SDLK_F1, "menu", false},     {SDLK_MENU, "menu", false},     {SDLK_F2, "shake", false},
        {SDLK_RETURN, "enter", true}, {SDLK_KP_ENTER, "enter", true}, {SDLK_BACKSPACE, "delete", true},
    };
    const bool isBack = event.keysym.sym == SDLK_AC_BACK || event.keysym.sym == SDLK_ESCAPE;
    // Repeats are left out, or holding Escape down would count as the second press and quit the
    // game.
    if (isBack && !event.repeat) onPhone ? void(pressKey("back")) : escape.press(Clock::now());
    // Held keys repeat only where they edit text: Backspace goes on deleting, while F2 shakes once
    // per press.
    for (const auto& [code, key, repeats] : keys)
        if (event.keysym.sym == code && (repeats || !event.repeat)) pressKey(key);
}

void WindowStage::setBackground(bool on) {
    // A phone can report the same change twice, as lost focus and as an app event. Only the first
    // gets through, so pauses and resumes stay in pairs.
    if (scripted || background == on) return;
    background = on;
    Director& director = Director::instance();
    on ? director.pause() : director.resume();
    const auto& tell = on ? gameEvents.background : gameEvents.foreground;
    if (tell) tell();
}
