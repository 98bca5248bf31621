#pragma once

#include "sample/art/Canvas.h"
#include "sample/art/Noise.h"

#include <functional>
#include <map>
#include <string>
#include <vector>

/** One row of the tables: a picture that the game asks for. */
struct Row {
    std::string file; // as the game looks for it
    std::string kind; // groups the contact sheet
    double width = 0, height = 0;
    std::string drawing; // the painter's name and its words
    std::string meaning;
};

/** What a painter gets: an empty canvas and the words behind its name in the table. */
struct Order {
    Canvas& canvas;
    double w, h;
    std::vector<std::string> words;
    Random random;

    bool says(std::string_view word) const;
    /** The word at this place, or the fallback. */
    std::string word(size_t place, const std::string& fallback = {}) const;
    /** The number behind `name` as in "frame=3". */
    double number(std::string_view name, double fallback = 0) const;
    /** The text behind `name` as in "text=胜利". */
    std::string text(std::string_view name, const std::string& fallback = {}) const;
};

using Painters = std::map<std::string, std::function<void(Order&)>, std::less<>>;

/** The painters by their names in the tables. */
const Painters& painters();

void addFrames(Painters& painters);
void addCards(Painters& painters);
void addButtons(Painters& painters);
void addIcons(Painters& painters);
void addFaces(Painters& painters);
void addEffects(Painters& painters);
void addBattleEffects(Painters& painters);
void addBeasts(Painters& painters);
void addPlaces(Painters& painters);
void addPortraits(Painters& painters);
void addCompositions(Painters& painters);
void addScenes(Painters& painters);
void addMaps(Painters& painters);
