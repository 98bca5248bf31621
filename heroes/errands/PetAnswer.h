#pragma once

#include "GameUIs/windows/ModelView.h"

struct QuizQuestion;

/** The quiz of a hero who is away: one question with four options, in a window of its own. */
class PetAnswer : public ModelView {
public:
    /** `answered` is called once the server has judged an answer, right or wrong. */
    static PetAnswer* create(int petId, std::function<void()> answered) {
        return make<PetAnswer>(petId, std::move(answered));
    }
    bool init(int petId, std::function<void()> answered);
    void close();

private:
    void ask();
    void showQuestion(const QuizQuestion& quiz);
    void choose(int questionId, int option);

    int petId = 0;
    Ref<Node> question; // and its options
    std::function<void()> answered;
};

/** The beginners' guide to dispatches, and its steps. */
constexpr int DispatchGuide = 7, QuizStep = 5, LeavingStep = 6;
