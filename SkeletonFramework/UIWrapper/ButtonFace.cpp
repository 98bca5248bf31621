/*
 * Holds a button's pictures by state and keeps them and the title centred. A new picture is stored
 * hidden, gives the button its size, and is shown when setState, which the derived class supplies,
 * picks its state.
 */
#include "SkeletonFramework/UIWrapper/ButtonFace.h"

#include "SkeletonFramework/UIWrapper/Pictures.h"

Node* ButtonFace::Pictures::at(int state) const {
    const auto found = byState.find(state);
    return found == byState.end() ? nullptr : found->second.get();
}

void ButtonFace::Pictures::set(int state, Node* picture) {
    // The picture that had this state before leaves the button, unless it is the same node.
    Node* old = at(state);
    if (old && old != picture) old->removeFromParent();
    byState[state] = picture;
    picture->setVisible(false);
}

bool ButtonFace::Pictures::show(int state) {
    if (!at(state)) return false;
    for (const auto& [other, picture] : byState)
        if (picture) picture->setVisible(false);
    at(state)->setVisible(true);
    return true;
}

bool ButtonFace::init() {
    setAnchor(0.5f, 0.5f);
    return true;
}

void ButtonFace::setFiles(int normal, int selected, int disabled) {
    // The normal picture comes last: it gives the button its size.
    if (selected) setImageForState(getCCSpriteByID(selected), Selected);
    if (disabled) setImageForState(getCCSpriteByID(disabled), Disabled);
    if (normal) setImageForState(getCCSpriteByID(normal), Normal);
}

void ButtonFace::put(Pictures& pictures, Node* picture, int forState, int z) {
    if (!picture) return;
    pictures.set(forState, picture);
    addChild(picture, z);
    // This also shifts the children, the new picture among them. Its position is therefore worked
    // out afterwards, from where its box lies by then.
    setContentSize(picture->box().size());
    const Point center = Rect({}, contentSize()).center();
    picture->setPosition(picture->position() + center - picture->box().center());
    if (forState == Normal || forState == state) setState(forState);
}

void ButtonFace::setContentSize(Size size) {
    // Children are placed from the lower left, so they move by half the growth: from 40 by 20 to
    // 60 by 30 that is 10 and 5.
    const Point grown = Rect({}, size).center() - Rect({}, contentSize()).center();
    Node::setContentSize(size);
    for (const auto& child : children()) child->setPosition(child->position() + grown);
}

void ButtonFace::showTitle(const std::string& text, float size) {
    // The font size counts when the label is made; later calls change the text alone.
    if (title) return title->setText(text);
    title = CCLabelExt::create(text, "Arial", size);
    title->setPosition(Rect({}, contentSize()).center());
    addChild(title.get(), 2);
}

void ButtonFace::setTitleScale(float scale) {
    if (title && scale >= 0) title->setScale(scale);
}
