#pragma once

#include "core/data/CMainSceneInfo.h"
#include "core/data/ModelLayerSprite.h"
#include "core/data/OpenWindow.h"
#include "core/property.h"

#include <map>

class ModelLayer;

/** An id that keeps the different one before it. */
struct IdWithPast {
    int current, previous = current;
    void operator=(int id) {
        if (id != current) previous = std::exchange(current, id);
    }
};

/** Which scene is on screen, and the way back. */
struct SceneState {
    static constexpr int NoScene = -1000;
    static constexpr Point WorldStart{-250, -80};

    int getCurId() const { return scene.current; }
    void setCurId(int id) { scene = id; }
    int getPreId() const { return scene.previous; }
    PROPERTY(int, ReplaceId, -100)         // the one that is being loaded
    PROPERTY(int, SmallID, -1)             // its row in the table of small scenes
    PROPERTY(Weak<ModelLayer>, ModelLayer) // the home land or the stalls while they are on screen

    /** Notes the current scene as the last one visited. */
    void insertNewId();
    /** Forgets the last visit and goes back to the previous id. */
    void deleteOtherId();
    /** The last seven of the player's city and the places like it, newest first. */
    std::vector<int> recentScenes;

    /** Where the world map is scrolled to; it stays at its start while the beginners' guide runs. */
    Point getWorldPoint();
    void setWorldPoint(Point point) { worldPoint = point; }

private:
    IdWithPast scene{NoScene};
    Point worldPoint = WorldStart;
};

/** The tabbed windows: which is open, and which comes back when it closes. */
struct WindowState {
    PROPERTY(bool, IsModalShow, false)  // one is open
    PROPERTY(bool, IsOpenGangUI, false) // the guild's is
    PROPERTY(_InterFaceValue, CurInterface)
    PROPERTY(_InterFaceValue, SecondCurInterface) // to return to

    /** Which window asks for the next one; 100: none. */
    int getWindowsID() const { return window.current; }
    void setWindowsID(int id) { window = id; }
    int getPreWindowsID() const { return window.previous; }

private:
    IdWithPast window{-1};
};

/** What the player is up to: a talk, a task, a visit. */
struct ErrandState {
    PROPERTY(int, TalkID, 0)
    PROPERTY(int, NpcID, 0)
    PROPERTY(std::string, TalkNotice) // told when the talk ends
    PROPERTY(bool, IsTasking, false)  // on the way to a task, or to an adventure area that the help names
    PROPERTY(int, TaskingQuestId, -1)
    PROPERTY(int, TaskTargetId, -1)
    PROPERTY(int, CurUserId, 0)     // the owner of the home land on screen
    PROPERTY(int, VisitType, -1)    // a plunder or a visit there
    PROPERTY(bool, IsSearch, false) // the list of stalls shows what was searched for
};

/** What was chosen before a battle, and where to go on after it. */
struct BattleState {
    PROPERTY(int, AdentId, 0) // the adventure, with picture and name of its map
    PROPERTY(int, AdentMapLookface, 0)
    PROPERTY(std::string, AdentMapName)
    PROPERTY(int, AdentMapId, 0) // where the world map opens
    PROPERTY(int, AdentNum, 0)
    PROPERTY(int, StroeyId, 0)      // of the team dungeon
    PROPERTY(int, TeamTargetId, -1) // to open there at once
    bool backToTower = false;       // the world map opens the tower again

    PROPERTY(bool, IsInBattle, false)
    PROPERTY(bool, LastIsBattle, false) // the player comes from one, and hasn't gone on to another area
    PROPERTY(bool, IsJump, false)       // it may be skipped at once
    PROPERTY(bool, IsAddSpeed, false)
    // It was started from a window, which then opens again.
    PROPERTY(bool, IsChallengeOthers, false)
    PROPERTY_AS(bool, getIsLookZhanKuang, setLookZhanKuang, false)

    // Tab and page of the lists of stages: of an area, of all adventures, of the team dungeon.
    PROPERTY(int, BattleMenuIndex, 0)
    PROPERTY(int, BattleTierIndex, 0)
    PROPERTY(int, BattleMenuTargetID, 0)
    PROPERTY(int, BattleNormalMenuIndex, 0)
    PROPERTY(int, BattleNormalTierIndex, 0)
    PROPERTY(int, BattleFuBenMenuIndex, 0)
    PROPERTY(int, BattleFuBenTierIndex, 0)
};

/** The beginners' guide. */
struct GuideState {
    PROPERTY(bool, IsCreatRole, false) // the role is new: help opens once
    PROPERTY(bool, CreateRoleNeedBeginGuide, false)
    PROPERTY(bool, IsBeginGuider, false) // it runs
    PROPERTY(int, GuideIndex, 0)         // the feature it explains
    PROPERTY(int, GuideStatus, 1)
    PROPERTY(int, GuideStoryType, 0)
    PROPERTY(int, GuideTaskType, -1)
    PROPERTY(int, GuideStep, 0) // in the challenge window
    PROPERTY(bool, IsCanSkipGuideIndex, true)
    PROPERTY(bool, CanSkipGuidIndex, true)
    PROPERTY_AS(bool, getGuideZHuiZong, setGuideZhuiZong, false) // it follows its target across windows

    int getGuideStepIndex() const { return stepIndex; }
    /** -1 goes one step on. */
    void setGuideStepIndex(int step) { stepIndex = step == -1 ? stepIndex + 1 : step; }

    // What it points at: buildings of the own city, one of them by name, an adventure's area and stage.
    PROPERTY(std::vector<_ModelLayerSprite>, BeginGuiderNode)
    PROPERTY(int, GuideBuildID, 0)
    PROPERTY(std::string, GuideBuildName)
    PROPERTY(int, GuideBattleAreasID, 0)
    PROPERTY(int, GuidAdentData, 0)
    PROPERTY(bool, GuideBattleNeedContinue, false)
    PROPERTY(int, IsGuideWin, 0) // the result as the server sends it: 0 is victory

private:
    int stepIndex = 0;
};

/** What one screen leaves for the next while a role is in the game. A return to partition selection frees it.
 */
struct CPublicData : DataStore<CPublicData>, SceneState, WindowState, ErrandState, BattleState, GuideState {
    PROPERTY(int, LoginGame, 0) // 1: the role has entered the game

    /** The news for the player. The next main-scene reply replaces them or adds to them. */
    std::vector<CMainSceneMsgInfo>& getMainSceneList() { return messages; }
    PROPERTY(bool, IsClearTipsInfo, true)

    /** "SkillCfg.plist", "WeaponRotation.plist" or "playerActionCfg.plist", read on first use.
     *  Null for missing ones, and for any other. */
    const PropertyList* readLocalPlist(const char* name);

private:
    std::vector<CMainSceneMsgInfo> messages;
    std::map<std::string, std::optional<PropertyList>> propertyLists;
};
