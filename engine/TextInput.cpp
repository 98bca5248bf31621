/*
 * Lets the player type into a label and joins it to the one shared Keyboard. What the host reports
 * goes through Keyboard to the attached field, which asks its listener, changes its text and then
 * tells the listener. attach and detach are the two ways in and out, and Keyboard's current field
 * is the only record of who is attached. Listeners may detach fields or change texts while they
 * are being asked, so the state is read again after such calls.
 */
#include "engine/TextInput.h"

#include "engine/Canvas.h"
#include "engine/Director.h"

#include <SDL.h>

namespace engine {

constexpr Color PlaceholderColor{127, 127, 127};

// The node's content area in window coordinates, for telling the input method where the field is.
static Rect windowArea(const Node& node) { return node.toWindow().bounds({{}, node.contentSize()}); }

// --- the field

bool TextField::init(const std::string& text, Size dimensions, Align align, const std::string& font,
                     float size) {
    placeholder = text;
    return Label::init("", dimensions, align, font, size);
}

std::string TextField::shownText() const {
    const std::string typed = text() + composition;
    return typed.empty() ? placeholder : typed;
}

Color TextField::inkColor() const {
    return text().empty() && composition.empty() ? PlaceholderColor : color();
}

bool TextField::isAttached() const { return Keyboard::instance().field() == this; }

// The new field's listener is asked first, then the old field is detached, which its own listener
// may refuse. Only then does the keyboard change hands.
bool TextField::attach() {
    Keyboard& keyboard = Keyboard::instance();
    if (isAttached()) return keyboard.open(this), true; // the player may have put the keyboard away
    if (!isRunning() || (listener && listener->refusesAttach(this))) return false;
    if (keyboard.field() && !keyboard.field()->detach()) return false;
    // Whoever heard of the other field's end may have closed this one's window or gone to a third field.
    if (!isRunning() || keyboard.field()) return false;
    keyboard.open(this);
    if (listener) listener->keyboardWillShow(this, keyboard.info);
    if (listener && isAttached()) listener->keyboardDidShow(this, keyboard.info);
    // Read again, because either call to the listener may have detached the field.
    return isAttached();
}

bool TextField::detach(bool whateverTheListenerSays) {
    if (!isAttached()) return false;
    // While the listener is being asked, a further plain detach is refused, but a forced one goes
    // through. The outer call then finds the field detached and reports success without closing
    // the keyboard twice.
    if (!detaching) {
        detaching = true; // a listener that closes the window of this field would be asked again, without end
        const bool refused = listener && listener->refusesDetach(this);
        detaching = false;
        if (!isAttached()) return true;
        if (refused && !whateverTheListenerSays) return false;
    } else if (!whateverTheListenerSays) {
        return false;
    }
    Keyboard& keyboard = Keyboard::instance();
    // Closed before the listener hears of it, so a detach from within those calls finds nothing to
    // do and returns false.
    keyboard.close();
    compose("");
    if (listener) listener->keyboardWillHide(this, keyboard.info);
    if (listener) listener->keyboardDidHide(this, keyboard.info);
    return true;
}

// Forced, so a refusing listener can't leave the keyboard with a field outside the scene.
void TextField::leave() {
    detach(true);
    Label::leave();
}

// Hands over runs of characters and line feeds one by one. "ab\ncd" adds "ab", then the feed asks
// to detach and "cd" is dropped, whether or not the detaching succeeds. If the listener refuses
// the feed, "cd" is added too.
void TextField::insert(const std::string& text) {
    compose("");
    for (size_t start = 0; start < text.size();) {
        const size_t end = std::min(text.find('\n', start), text.size());
        // The listener may change the field's text before the piece is added.
        const std::string piece = end == start ? "\n" : text.substr(start, end - start);
        const std::string before = this->text();
        const bool refused = listener && listener->refusesInsert(this, piece);
        if (piece == "\n" && !refused) return void(detach());
        if (!refused) setText(this->text() + piece);
        // Compared with the text from before the question, so a change that the listener made
        // itself while refusing is reported as well.
        if (listener && this->text() != before) listener->textChanged(this);
        start += piece.size();
    }
}

void TextField::deleteBackward() {
    if (listener && listener->refusesDelete(this)) return;
    std::string rest = text();
    dropLastCharacter(rest);
    if (rest == text()) return;
    setText(rest);
    if (listener) listener->textChanged(this);
}

void TextField::compose(const std::string& text) {
    if (composition == text) return;
    composition = text;
    layOut();
}

void TextField::draw(Canvas& canvas) {
    Label::draw(canvas);
    // Done at each drawing, because the field may have moved since the last one.
    if (isAttached()) Keyboard::instance().follow(windowArea(*this));
    if (composition.empty()) return;
    const Rect line = lastLine();
    // The composition stands at the end of the text, so its line is drawn leftwards from the right
    // end of the last line and is never longer than that line.
    const float width = std::min(textSize(composition, font(), fontSize()).width, line.width);
    canvas.rectangle({line.right() - width, line.y, width, 0.5f}, color(), opacity());
}

// --- the keyboard

Keyboard& Keyboard::instance() {
    static Keyboard keyboard;
    return keyboard;
}

// The press counts as beside the field only if it also misses the nearest ancestor that takes
// touches. The listener can still refuse to let go.
void Keyboard::pressedAt(Point window) {
    if (!current || coversScreen()) return;
    const Node* box = current.get(); // or the widget around it, which hears the presses for it
    while (box->parent() && !box->isTouchEnabled()) box = box->parent();
    if (!box->isTouchedAt(window)) current->detach();
}

void Keyboard::insert(const std::string& text) {
    if (current) current->insert(text);
}

void Keyboard::deleteBackward() {
    if (current) current->deleteBackward();
}

void Keyboard::compose(const std::string& text) {
    if (current) current->compose(text);
}

void Keyboard::open(TextField* field) {
    current = field;
    // Without video the field is attached all the same, only SDL isn't told.
    if (!SDL_WasInit(SDL_INIT_VIDEO)) return;
    SDL_StartTextInput();
    // Forgets the last area, so that this field's is sent even if it equals that of the field
    // before.
    followed = {};
    follow(windowArea(*field));
}

void Keyboard::close() {
    current = nullptr;
    if (SDL_WasInit(SDL_INIT_VIDEO)) SDL_StopTextInput();
}

void Keyboard::follow(const Rect& area) {
    SDL_Renderer* renderer = TextureCache::instance().renderer();
    SDL_Window* window = renderer ? SDL_RenderGetWindow(renderer) : nullptr;
    if (!window) return;
    SDL_Rect frame;
    SDL_RenderGetViewport(renderer, &frame);
    const Size design = Director::instance().size();
    const auto toWindow = [&](float x, float y) {
        SDL_Point place;
        // Design points count upwards and the renderer counts downwards. With a design height of
        // 320 and a viewport 640 high, y = 300 becomes (320 - 300) * 640 / 320 = 40.
        SDL_RenderLogicalToWindow(renderer, x * float(frame.w) / design.width,
                                  (design.height - y) * float(frame.h) / design.height, &place.x, &place.y);
        return place;
    };
    const SDL_Point corner = toWindow(area.x, area.top()), opposite = toWindow(area.right(), area.y);
    const SDL_Rect place{corner.x, corner.y, opposite.x - corner.x, opposite.y - corner.y};
    // draw comes here again and again, so SDL hears only of changes.
    if (SDL_RectEquals(&place, &followed)) return;
    followed = place;
    SDL_SetTextInputRect(&place);
}

} // namespace engine
