/*
 * Edits a line of rich text through a hidden text field. What the field is about to insert goes to
 * `refusesInsert`, which appends it to the label instead, and a deletion also takes the last thing
 * off the label. While the cursor is on, `showDraft` runs every frame and swaps the label for a
 * temporary copy whenever an input method holds unfinished letters.
 */
#include "SkeletonFramework/UIWrapper/CCHtmlFieldExt.h"

#include "SkeletonFramework/UIWrapper/CCButton.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"

bool CCHtmlFieldExt::init(const Rect& rect, const std::string& fontName, float fontSize,
                          const std::string& placeholder, Align alignment) {
    TypingField::init(rect, fontName, fontSize, placeholder, alignment);
    setTouchPriority(TouchPriority::Control);
    getTextfieldTTF()->setVisible(false);
    hint = placeholder;
    line = CCLabelExtHTML::create("", {rect.width, 0}, alignment, fontName, fontSize);
    line->setTouchEnabled(false);                               // a tap on a link opens the keyboard too
    line->setClip(Rect({0, 0}, {rect.width + 2, rect.height})); // of a longer text the end is in sight
    addChild(line, 100003);
    return true;
}

bool CCHtmlFieldExt::appendUrlString(const std::string& markup) {
    // The limit is on the joined markup: with a limit of 40 and 38 there, two more fit and three
    // are refused whole.
    if (CStringHTMLCache::getUTF8Count(getTextFieldString() + markup) > getTextNumLimited()) return false;
    line->appendUrlString(markup);
    return true;
}

bool CCHtmlFieldExt::refusesInsert(TextField* field, const std::string& text) {
    if (TypingField::refusesInsert(field, text)) return true;
    // A text the line has taken returns true, so the field doesn't keep it. One that is too long
    // stays in the field until a newline or `showCursor(false)` empties it.
    if (text != "\n") return appendUrlString(text);
    field->setText("");
    return false;
}

bool CCHtmlFieldExt::refusesDelete(TextField*) {
    line->eraseUrlStringIfAtLast();
    return false;
}

// --- what an input method hasn't handed over yet

void CCHtmlFieldExt::showCursor(bool on) {
    line->setShowSign(on);
    unschedule(&CCHtmlFieldExt::showDraft);
    if (on) schedule(&CCHtmlFieldExt::showDraft);
    if (!on) getTextfieldTTF()->setText(""); // what was too much for the line
    showDraft();
}

std::string CCHtmlFieldExt::composition() const {
    const TextField& field = *getTextfieldTTF();
    const std::string shown = field.shownText();
    // The field shows its own text followed by the unfinished letters: text "ab" shown as "abni"
    // gives "ni".
    return shown == hint ? "" : shown.substr(field.text().size());
}

/** The engine's field would show it, but that is hidden: the player would type Chinese blind. */
void CCHtmlFieldExt::showDraft(float) {
    if (draft) draft->removeFromParent();
    draft = nullptr;
    const std::string letters = composition();
    line->setVisible(letters.empty());
    if (letters.empty()) return;

    auto* reader = CStringHTMLCache::shareStringHTMLCache();
    CCLabelExtHTML::Cells cells = reader->creatLabelExtHTML(getTextFieldString());
    for (_CSringHTML& cell : reader->creatLabelExtHTML(letters)) {
        cell.underline = true;
        cells.push_back(cell);
    }
    // `create` multiplies the size by `TextDensity`, which the line's own `getFontSize` has been
    // through already, so the size comes from the field.
    draft = CCLabelExtHTML::create(std::move(cells), line->getLabelSize(), line->getKCCTextAlignment(),
                                   line->getFontName(), getTextfieldTTF()->fontSize());
    draft->setTouchEnabled(false);
    draft->setClip(line->clip());
    addChild(draft.get(), line->z());
}

// --- the delete key

void CCHtmlFieldExt::createDelButton(int picture, int pressedPicture, const std::string& title) {
    // Read before the old key goes, since `rect` subtracts that key's width. A content 200 wide
    // with a key of 40 gives 160, and a new key of 50 makes it 210.
    const Rect field = rect();
    if (deleteKey) deleteKey->removeFromParent();
    auto* key = CCButton::buttonWithFiles([this] { getTextfieldTTF()->deleteBackward(); }, 0, pressedPicture);
    Sprite* arrow = getCCSpriteByID(picture);
    arrow->setFlipX(true);
    key->setImageForState(arrow, CCButton::Normal);
    key->isClickContinue = true;
    if (!title.empty()) {
        key->setTitleForState(title, CCButton::Normal);
        key->setTitleColorForState({70, 30, 10}, CCButton::Normal); // on a golden arrow
        key->setTitleScale(0.7f);
    }
    const float width = key->contentSize().width;
    key->setPosition(field.width + width / 2, field.height / 2);
    addChild(key, 100004);
    deleteKey = key;
    setContentSize({field.width + width, field.height});
    setClipsToBounds(getClipsToBounds());
}

Rect CCHtmlFieldExt::rect() const {
    const float key = deleteKey ? deleteKey->contentSize().width : 0;
    return {0, 0, contentSize().width - key, contentSize().height};
}
