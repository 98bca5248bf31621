/*
 * Turns numbers from the records into colours and localised words by looking them up in constant
 * tables. The lookups go through `rowOf`, which gives null outside a table; `orPlain` and `said`
 * make a default colour or an empty text of that. Each function states the number of its table's
 * first row, so a row's place is its meaning, and one inserted in the middle would shift all that
 * follow. Nothing is cached: words are localised at each call.
 */
#include "GameUIs/goods/goodsWords.h"

#include "core/text/CCLocalizedString.h"

#include <iterator>

using engine::Color;

namespace {

constexpr Color Plain{254, 254, 254};
constexpr Color GradeColors[]{{255, 255, 255}, {255, 204, 153}, {255, 204, 0}, {0, 224, 158}, {0, 102, 255},
                              {0, 255, 0},     {255, 215, 0},   {255, 0, 255}, {255, 0, 153}, {153, 51, 250}};
constexpr int FirstFrame = 60106;
// Five frames, so the pictures 60106 to 60110 have a colour.
constexpr Color FrameColors[]{{255, 255, 255}, {0, 255, 0}, {0, 0, 255}, {128, 0, 255}, {255, 128, 0}};
// Read from 1, whereas the grades above and the extra colours below are read from 0.
constexpr Color SoulColors[]{{165, 165, 165}, {255, 255, 255}, {0, 255, 0},  {0, 153, 255},
                             {255, 0, 0},     {204, 0, 255},   {255, 215, 0}};
constexpr Color ExtraColors[]{{255, 255, 255}, {0, 255, 0},   {0, 153, 255},
                              {255, 0, 0},     {204, 0, 255}, {255, 215, 0}};

// These texts are themselves the keys given to `CCLocalizedString`. Their order matters elsewhere
// too: `heroLines.cpp` takes number 12 and those after it for rates.
constexpr const char* SmallAttributes[]{"力量", "智力", "体质", "敏捷", "生命", "物防", "速度",
                                        "SP值", "魔攻", "物攻", "魔防", "命中", "韧性", "格挡",
                                        "反击", "闪避", "必杀", "破击", "暴击", "守护", "连击"};
constexpr const char* Slots[]{"M_A_TOUK", "M_A_JIANJ", "M_A_KAIJ",   "M_A_WUQ", "M_A_KUIZ",
                              "M_A_HUW",  "M_A_XIEZ",  "M_A_XIANGL", "M_A_JIEZ"};
constexpr const char* Weapons[]{"M_A_DJ",   "M_A_BSHOU", "M_A_FZHANG", "M_A_CZI",
                                "M_A_FTOU", "M_A_GONG",  "M_A_JI",     "M_A_JIAN"};
constexpr const char* Grades[]{"M_A_KGUANG", "M_A_FLING", "M_A_HXING", "M_A_LSHEN", "M_A_TMING",
                               "M_A_JMIE",   "M_A_JLUN",  "M_A_YMAI",  "M_A_XFEN",  "M_A_SHUANG"};
constexpr const char* SoulQualities[]{"M_A_LZHI", "M_A_PTONG",   "M_A_JLIANG", "M_A_YZHI",
                                      "M_A_WMEI", "M_A_XIANPIN", "M_A_SHENPIN"};
constexpr const char* Sects[]{"D_J_TYONG", "D_J_SHUSHAN", "D_J_KUNLUN", "D_J_EMEI", "D_J_SHAOLIN"};
constexpr const char* SkillKinds[]{"E_TISHI201", "E_TISHI202", "E_TISHI203",
                                   "E_TISHI204", "E_TISHI205", "E_TISHI206"};

// The row's place, counted from 1, is the item's `subType`, and `itemLines.cpp` has names for some
// of these numbers. A new category belongs at the end.
constexpr ItemCategory Categories[]{
    {"M_A_CWJNS"}, // 1
    {"M_A_HFSM", "M_A_HFXL", "E_TISHI426", true},
    {"M_A_DZCL", nullptr, "E_TISHI468"},
    {"M_A_WYCL"},
    {"M_A_RWWP", nullptr, "E_TISHI469"}, // 5
    {"M_A_JYDJ", "M_A_SBJYSJ", "E_TISHI427", true},
    {"M_A_ZDHXWP", "M_A_ZDHFZL", "E_TISHI453", true},
    {"M_A_DZPF", nullptr, "E_TISHI470"},
    {"M_A_JSXDDJ", nullptr, "E_TISHI478"},
    {"M_A_CWXDDJ", nullptr, "E_TISHI479"}, // 10
    {"M_A_LB", nullptr, "E_TISHI471"},
    {"M_A_CWKP"},
    {"M_A_SBJYSJ", nullptr, "E_TISHI472"},
    {"M_A_ZFS", nullptr, "E_TISHI473"},
    {"M_A_LIB", nullptr, "E_TISHI474"}, // 15
    {"M_A_CWCZDYP", "M_A_ZJZCD", "E_TISHI475", true},
    {"M_A_TLHFDJ", "M_A_ZJTLZ", "E_TISHI476", true},
    {"M_A_YINGB", nullptr, "E_TISHI482"},
    {"M_A_SJLIB"},
    {"M_A_BDDJ"}, // 20
    {"M_A_JBDJ"},
    {"M_A_CWJNCZJDJ"},
    {"M_A_CWTLJNFGDJ"},
    {"M_A_CWJNSDDJ"},
    {"M_A_CWDBJY"}, // 25
    {"M_A_CWJYD"},
    {"M_A_MPCL"},
    {"M_A_GMDJ"},
    {"M_A_GRSPGMDJ"},
    {"M_A_JYDY"}, // 30
    {"M_A_JBDLJBDJ"},
    {"M_A_CCKJSJDJ"},
    {"M_A_JYSJJSDJ"},
    {"M_A_ZJCWXDSX"},
    {"M_A_ZH"}, // 35
    {"M_A_ZHSP"},
    {"M_A_TXDJ"},
    {"M_A_QNDJ", "M_Q_ZQQN"},
    {"M_A_VIPTIDJ"},
};
// Notices a row that was lost or added, but not two that changed places. It has to be raised along
// with a new category.
static_assert(std::size(Categories) == 39);

/** The row of a number in a table whose first row is that of `first`, or null. */
template <class Row, int Count>
const Row* rowOf(const Row (&table)[Count], int first, int number) {
    // `Count` comes from the array itself, so the bounds follow the table. With `first` 1 and
    // seven rows, 7 gives `table[6]`, while 0 and 8 give null.
    return number >= first && number < first + Count ? &table[number - first] : nullptr;
}

Color orPlain(const Color* color) { return color ? *color : Plain; }
std::string said(const char* const* key) { return key ? CCLocalizedString(*key) : ""; }

} // namespace

Color getColor(int grade) {
    // Two scales share one parameter, told apart by size: 3 is a grade, and 60108 is the third
    // frame colour. What lies in neither table, such as -1, 12 or 60111, becomes `Plain`.
    return orPlain(grade < FirstFrame ? rowOf(GradeColors, 0, grade) : rowOf(FrameColors, FirstFrame, grade));
}
Color getSOColor(int grade) { return orPlain(rowOf(SoulColors, 1, grade)); }
Color getSXColor(int grade) { return orPlain(rowOf(ExtraColors, 0, grade)); }

std::string getSmallAttr(int number) { return said(rowOf(SmallAttributes, 1, number)); }
std::string slotWord(int part) { return said(rowOf(Slots, 1, part)); }
std::string weaponWord(int subKind) { return said(rowOf(Weapons, 0, subKind)); }
std::string gradeWord(int quality) { return said(rowOf(Grades, 0, quality)); }
std::string soulQualityWord(int quality) { return said(rowOf(SoulQualities, 1, quality)); }
std::string sectWord(int sect) { return said(rowOf(Sects, 0, sect)); }
std::string skillKindWord(int kind) { return said(rowOf(SkillKinds, 1, kind)); }

std::string quotedPart(const std::string& text) {
    const size_t first = text.find('"');
    // In `ab"cd"e` the quotes are at 2 and 5, so four characters are taken: `"cd"`. With a single
    // quote both searches find the same one, and only that character comes back.
    return first == std::string::npos ? "" : text.substr(first, text.rfind('"') - first + 1);
}

// The pointer leads into the constant table, so it stays valid and nobody has to free it.
const ItemCategory* itemCategory(int subType) { return rowOf(Categories, 1, subType); }
