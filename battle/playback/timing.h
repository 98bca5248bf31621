#pragma once

/** How long things take in a battle, in seconds of game time. */
namespace BattleTime {

constexpr float Tick = 0.085f; // of every frame animation
constexpr float SkipLock = 10;

// The cards deal out.
constexpr float BeforeDeal = 0.5f, BetweenCards = 0.14f, CardFlight = 0.12f, AfterDeal = 0.5f;
constexpr float MarkersFade = 2;

// Pauses.
constexpr float BeforeActions = 0.3f, AfterStep = 0.1f;
constexpr float AfterNothing = 0.3f; // an action without an actor or a target
constexpr float AfterStory = 1, AfterAction = 0.5f, AfterShot = 1.2f;
constexpr float AfterHealingBlow = 1.2f, AfterHealingSkill = 0.3f;

// What figures do.
constexpr float Leg = 0.08f, Bump = 3 * Leg, Wobble = 3 * Leg;
constexpr float Shot = 0.3f, Return = 0.3f;
constexpr float DodgeLeg = 0.1f, Dodge = 4 * DodgeLeg, Block = 0.6f;
constexpr float Reveal = 0.1f, Rise = 0.3f, Death = 1;
constexpr float Sparks = 0.5f, Speech = 2;

// Skills.
constexpr float SkillName = 0.8f, SkillFlight = 0.3f, SkillRound = 1, Dimming = 0.2f;

// Numbers.
constexpr float NumberRise = 0.7f, NumberStay = 0.5f, CriticalGrowth = 0.3f, CriticalStay = 1;

} // namespace BattleTime
