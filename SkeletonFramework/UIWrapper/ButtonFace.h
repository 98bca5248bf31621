#pragma once

#include "SkeletonFramework/UIWrapper/CCLabelExt.h"

#include <map>

/** What buttons look like: a picture for each state, with a title over it. A button's position is its centre,
 *  and what lies on it keeps its distance from there when the size changes. */
class ButtonFace : public Node {
public:
    enum State { Normal = 1, Disabled = 4, Selected = 8 };

    bool init() override;
    int getState() const { return state; }
    virtual void setState(int state) = 0;

    /** Any node may be the picture. The button takes its size. */
    void setImageForState(Node* image, int state) { put(images, image, state, 1); }
    Node* imageForState(int state) const { return images.at(state); }
    void setTitleScale(float scale);

    /** To make the area that can be pressed larger or smaller than the picture. */
    void setContentSize(Size size) override;

protected:
    /** A picture for each state, of which one is shown. */
    class Pictures {
    public:
        Node* at(int state) const;
        void set(int state, Node* picture);
        /** Without a picture for the state the last one stays, and the answer is false. */
        bool show(int state);

    private:
        std::map<int, Weak<Node>> byState;
    };

    /** Pictures by id, 0 for none. */
    void setFiles(int normal, int selected, int disabled);
    void put(Pictures& pictures, Node* picture, int state, int z);
    void showTitle(const std::string& text, float size = 12);

    int state = Normal;
    Pictures images;
    Weak<CCLabelExt> title;
};
