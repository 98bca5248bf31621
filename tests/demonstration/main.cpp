/*
 * Builds a scene by hand and gives it to the host, which calls the start function in main().
 * Demonstration::init() first draws two pictures into textures, then its add functions place nodes
 * that share those frames. The back key, a tapped row and the button all report through the one
 * label in news, which is set while the scene is built.
 */
#include "engine/BitmapLabel.h"
#include "engine/ColorLayer.h"
#include "engine/Label.h"
#include "engine/Lines.h"
#include "engine/ListView.h"
#include "engine/Menu.h"
#include "engine/NineSlice.h"
#include "engine/Particles.h"
#include "engine/Progress.h"
#include "engine/RenderTexture.h"
#include "engine/SpriteBatch.h"
#include "engine/TextInput.h"
#include "host/Host.h"

#include "core/game.h"

// One scene with every kind of node. Its pictures are drawn by the engine too.

namespace {

constexpr Color Lacquer{40, 26, 28}, Gold{201, 162, 92}, Paper{240, 228, 204}, Jade{72, 140, 112},
    Cinnabar{190, 62, 44}, Night{22, 26, 38};

// The origin of the area is the lower left corner of the layer, whereas sprites, labels and
// nine-slices here are placed by their centre.
ColorLayer* block(Color color, const Rect& area, uint8_t opacity = 255) {
    ColorLayer* layer = ColorLayer::create(color, opacity, area.size());
    layer->setPosition(area.origin());
    return layer;
}

/** A gold edge around lacquer, with marked corners: they must keep their size. */
Frame* panelPicture() {
    // What is added is drawn at once, so later blocks cover earlier ones. The lacquer ends at 1.5
    // + 21 = 22.5 and leaves an edge of 1.5 points on each side. The marks end 6 points from the
    // edges, inside the outer thirds of 8 points that a nine-slice doesn't stretch.
    RenderTexture* picture = RenderTexture::create({24, 24});
    picture->add(block(Gold, {0, 0, 24, 24}));
    picture->add(block(Lacquer, {1.5f, 1.5f, 21, 21}));
    for (const Point corner : {Point{3, 3}, Point{18, 3}, Point{3, 18}, Point{18, 18}})
        picture->add(block(Cinnabar, {corner, {3, 3}}));
    return picture->frame();
}

/** A flag on a pole at its left: one sees how it is turned and mirrored. */
Frame* flagPicture() {
    // The cloth reaches from (5, 18) to (37, 38), so its middle, where the letter goes, is (21,
    // 28).
    RenderTexture* picture = RenderTexture::create({40, 40});
    picture->add(block(Gold, {2, 0, 3, 40}));
    picture->add(block(Cinnabar, {5, 18, 32, 20}));
    Label* letter = Label::create("令", "Arial", 16);
    letter->setPosition(21, 28);
    picture->add(letter);
    return picture->frame();
}

Label* addLabel(Node* parent, const std::string& text, Point place, float size = 12, Color color = Paper) {
    Label* label = Label::create(text, "Arial", size);
    label->setPosition(place);
    label->setColor(color);
    parent->addChild(label);
    return label;
}

/** A field that opens the keyboard when it is tapped. */
class NameField : public TextField {
public:
    static NameField* create() { return make<NameField>(); }
    bool init() override {
        setTouchEnabled(true);
        return TextField::init("请输入名字", {100, 18}, Align::left, "Arial", 12);
    }
    // The keyboard is asked for only if the touch lies on the field; elsewhere the && ends before
    // attach().
    bool touchBegan(const Touch& touch) override { return isTouchedAt(touch.position) && attach(); }
};

class Demonstration : public Layer, public ListViewDelegate {
public:
    static Demonstration* create() { return make<Demonstration>(); }

    bool init() override {
        Layer::init();
        setKeysEnabled(true);
        // Both pictures must exist before the add functions run, as these build their nodes from
        // them. The night layer is the first child, so it lies behind the rest.
        panel = panelPicture();
        flag = flagPicture();
        addChild(ColorLayer::create(Night));
        Label* title = addLabel(this, "引擎示例", {240, 300}, 24, Gold);
        title->setOutline(Cinnabar, 1.5f);
        addTexts();
        addTurnedSprite();
        addNestedClips();
        addProgress();
        addParticles();
        addList();
        addInput();
        addBatch();
        return true;
    }
    void backPressed() override { news->setText("按了返回键"); }

    int rowCount(ListView*) override { return 12; }
    // Rows count from 0 but are shown from 1. A row is as wide as the list, and twelve of 24
    // points make 288, more than the 134 the list shows, so there is something to scroll.
    Node* rowNode(ListView*, int row) override {
        Node* node = Node::create();
        node->setContentSize({110, 24});
        addLabel(node, "第" + std::to_string(row + 1) + "行", {55, 12}, 12);
        return node;
    }
    void rowTapped(ListView*, int row) override { news->setText("选了第" + std::to_string(row + 1) + "行"); }

private:
    // Takes the area by its lower left corner but places the slice by its centre: {10, 210, 100,
    // 70} puts it at (60, 245), just where addTexts() puts its first label.
    NineSlice* addPanel(const Rect& area) {
        NineSlice* slice = NineSlice::create(panel, area.size());
        slice->setPosition(area.center());
        addChild(slice);
        return slice;
    }

    void addTexts() {
        const std::string text = "云山苍苍，江水泱泱。先生之风，山高水长。";
        float x = 10;
        for (const Align align : {Align::left, Align::center, Align::right}) {
            addPanel({x, 210, 100, 70});
            Label* label = Label::create(text, Size{84, 0}, align, "Arial", 12);
            label->setPosition(x + 50, 245);
            label->setColor(Paper);
            addChild(label);
            x += 110;
        }
    }

    void addTurnedSprite() {
        Sprite* plain = Sprite::create(flag);
        plain->setPosition(40, 170);
        addChild(plain);
        // Both sprites show the same frame, so what differs between them comes from the flip and
        // the rotation alone.
        Sprite* turned = Sprite::create(flag);
        turned->setPosition(100, 170);
        turned->setFlipX(true);
        turned->setRotation(30);
        addChild(turned);
        addLabel(turned, "子", {20, -4}, 12, Gold); // turns along, but isn't mirrored
    }

    /** The inner square stands out of its own clip and of the outer one; the bar after them is cut by
     * nothing. */
    void addNestedClips() {
        Node* outer = Node::create();
        outer->setPosition(150, 140);
        // Clips are in the node's own coordinates: this one covers (150, 140) to (210, 200) in the
        // scene. The inner one would reach from 180 to 240 across, but the outer clip ends it at
        // 210.
        outer->setClip(Rect{0, 0, 60, 60});
        outer->addChild(block(Jade, {-20, -20, 200, 200}));
        Node* inner = Node::create();
        inner->setPosition(30, 30);
        inner->setClip(Rect{0, 0, 60, 20});
        inner->addChild(block(Cinnabar, {-20, -20, 200, 200}));
        outer->addChild(inner);
        // Added to outer after inner, the bar shows that the inner clip has ended. The outer one
        // still applies and leaves 60 of its 200 points.
        outer->addChild(block(Gold, {0, 10, 200, 6}));
        addChild(outer);
    }

    void addProgress() {
        addPanel({225, 140, 48, 48});
        Progress* sweep = Progress::create(flag);
        sweep->setPosition(249, 164);
        sweep->setPercent(65);
        addChild(sweep);
        // At 50 percent the left half of the picture shows, from 288 to 300. The line below runs
        // through the middle of the bar, (300, 164), and lies over it because it is added later.
        Progress* bar = Progress::create(panel, Progress::Kind::bar);
        bar->setPosition(300, 164);
        bar->setPercent(50);
        addChild(bar);
        Lines* lines = Lines::create();
        lines->add({286, 146}, {314, 182}, Jade, 2);
        lines->addPoint({314, 182}, Paper, 4);
        addChild(lines);
    }

    /** Where they lie upon each other they get brighter. */
    void addParticles() {
        ParticleStyle sparks = ParticleStyle::flower("spark.png", 120);
        sparks.startSize = {14, 5};
        Particles* flower = Particles::create(sparks);
        flower->setPosition(400, 60);
        addChild(flower);
    }

    void addList() {
        // The list is placed by its lower left corner, 7 points from the left edge of the panel
        // and 8 from the others. It asks this object for its rows.
        addPanel({345, 130, 125, 150});
        ListView* list = ListView::create({110, 134}, this);
        list->setPosition(352, 138);
        list->setSeparator(Gold);
        list->setPressedColor(Jade);
        addChild(list);
    }

    void addInput() {
        addPanel({10, 60, 120, 34});
        NameField* field = NameField::create();
        field->setPosition(70, 77);
        addChild(field);

        // The label is a child of the face, so (40, 17) is the middle of the button in the face's
        // own coordinates. The function reads news when the item is tapped, so the label may be
        // created after it.
        Node* face = NineSlice::create(panel, {80, 34});
        addLabel(face, "确定", {40, 17}, 14);
        MenuItem* item = MenuItem::create(face, [this, field] { news->setText("你好，" + field->text()); });
        item->setPosition(190, 77);
        addChild(Menu::create({item}));

        news = addLabel(this, "等待中", {70, 30}, 14);
    }

    /** The flag in two parts, and digits from a bitmap font. */
    void addBatch() {
        SpriteBatch* parts = SpriteBatch::create(flag->texture());
        parts->setPosition(160, 30);
        parts->addPart({0, 0, 20, 40});
        // The right half is moved by 26 points instead of 20, which leaves a gap of 6 between the
        // parts.
        parts->addPart({20, 0, 20, 40})->setPosition(26, 0);
        addChild(parts);
        BitmapLabel* clock = BitmapLabel::create("12:34", "content@2x.fnt");
        clock->setPosition(240, 30);
        addChild(clock);
    }

    // The frames are held here because several nodes are made from them. The label is a plain
    // pointer, kept alive as a child of this layer.
    Ref<Frame> panel, flag;
    Label* news = nullptr;
};

} // namespace

int main(int argc, char** argv) {
    return runHost(argc, argv, {.start = [](const Options&) {
                       // The folder has to be known before the scene is built, since init() loads
                       // a spark picture and a bitmap font by name.
                       Files::instance().addSearchFolder(PICTURES);
                       Scene* scene = Scene::create();
                       scene->addChild(Demonstration::create());
                       Director::instance().replaceScene(scene);
                   }});
}
