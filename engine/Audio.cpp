/*
 * Plays music and effects without making the caller wait for decoding or for the device. The
 * public functions look up the path and post a job; one thread, owned by the mixer, opens the
 * device, takes the jobs in order, decodes sounds on first use and closes everything at the end.
 * Because the device calls and the sound tables stay on that thread, the lock guards just the
 * queue and the ending flag. Before `open` and after `close`, requests do nothing.
 */
#include "engine/Audio.h"

#include "engine/Files.h"

#include <SDL.h>
#include <SDL_mixer.h>
#include <algorithm>
#include <condition_variable>
#include <deque>
#include <dlfcn.h>
#include <functional>
#include <mutex>
#include <thread>
#include <unordered_map>

namespace engine {

/** The sound device and the thread that works for it. */
class Audio::Mixer {
public:
    using Job = std::function<void(Mixer&)>;

    ~Mixer() {
        {
            // Set under the lock, or the thread could check the flag, miss the change and then
            // sleep through the wake.
            const std::lock_guard lock(mutex);
            ending = true;
        }
        wake.notify_one();
        thread.join();
    }

    void post(Job job) {
        {
            const std::lock_guard lock(mutex);
            jobs.push_back(std::move(job));
        }
        wake.notify_one();
    }

    // What jobs use. A sound's format is told from its content, not from its name.

    Mix_Music* music(const std::string& name, const std::string& path) {
        return load(pieces, name, path, [](SDL_RWops* file) { return Mix_LoadMUS_RW(file, 1); });
    }
    Mix_Chunk* effect(const std::string& name, const std::string& path) {
        return load(effects, name, path, [](SDL_RWops* file) { return Mix_LoadWAV_RW(file, 1); });
    }

private:
    template <class Sound, class Load>
    Sound* load(std::unordered_map<std::string, Sound*>& sounds, const std::string& name,
                const std::string& path, Load decode) {
        // The empty entry goes in first, so a sound that failed is remembered as null: it is
        // logged once and not opened again.
        const auto [place, fresh] = sounds.try_emplace(path, nullptr);
        if (!fresh) return place->second;
        SDL_RWops* file = path.empty() ? nullptr : Files::open(path);
        if (file) place->second = decode(file);
        if (!place->second) logOnce((file ? "Broken sound: " : "Missing sound: ") + name);
        return place->second;
    }

    /** ALSA writes lines of its own about a missing device; we say it in one. */
    static void quietAlsa() {
        using SetHandler = int (*)(decltype(&ignoreLine));
        // Looked up at run time, so that a system without ALSA just finds nothing and no link to
        // it is needed.
        auto* setHandler = reinterpret_cast<SetHandler>(dlsym(RTLD_DEFAULT, "snd_lib_error_set_handler"));
        if (setHandler) setHandler(ignoreLine);
    }
    static void ignoreLine(const char* file, int line, const char* function, int code, const char* format,
                           ...) {}

    static bool openDevice() {
        quietAlsa();
        if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return false;
        if (Mix_OpenAudio(44100, AUDIO_S16SYS, 2, 1024) == 0) return true;
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        return false;
    }

    // Playback stops before the sounds are freed, and they are freed before the device closes.
    // Sounds that failed are null here, which both free calls accept.
    void closeDevice() {
        Mix_HaltMusic();
        Mix_HaltChannel(-1);
        for (auto& [path, piece] : pieces) Mix_FreeMusic(piece);
        for (auto& [path, effect] : effects) Mix_FreeChunk(effect);
        Mix_CloseAudio();
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }

    void work() {
        const bool heard = openDevice();
        if (heard)
            Mix_AllocateChannels(16);
        else
            logOnce(std::string("No sound: ") + SDL_GetError());
        // Without a device the jobs are still taken and dropped, so that the queue doesn't grow.
        // An empty job ends the loop.
        while (Job job = next())
            if (heard) job(*this);
        if (heard) closeDevice();
        SDL_TLSCleanup(); // SDL does it by itself only in threads of its own
    }

    /** None once the mixer is about to go. */
    Job next() {
        std::unique_lock lock(mutex);
        wake.wait(lock, [this] { return ending || !jobs.empty(); });
        // Comes before the queue is looked at: jobs still waiting are dropped, so that closing
        // waits for no more than the job at hand.
        if (ending) return {};
        Job job = std::move(jobs.front());
        jobs.pop_front();
        return job;
    }

    std::unordered_map<std::string, Mix_Music*> pieces;
    std::unordered_map<std::string, Mix_Chunk*> effects;
    std::mutex mutex;
    std::condition_variable wake;
    std::deque<Job> jobs;
    bool ending = false;
    std::thread thread{[this] { work(); }}; // last: it uses the rest
};

Audio::Audio() = default;
Audio::~Audio() = default;

Audio& Audio::instance() {
    static Audio audio;
    return audio;
}

void Audio::open() {
    if (!mixer) mixer = std::make_unique<Mixer>();
}

void Audio::close() { mixer.reset(); }

void Audio::playMusic(const std::string& name, bool loop) {
    if (!mixer) return;
    mixer->post([name, path = Files::instance().fullPath(name), loop](Mixer& mixer) {
        // Even if the new piece turns out to be missing, the old one stops.
        Mix_HaltMusic();
        if (Mix_Music* piece = mixer.music(name, path)) Mix_PlayMusic(piece, loop ? -1 : 1);
    });
}

void Audio::pauseMusic() {
    if (mixer) mixer->post([](Mixer&) { Mix_PauseMusic(); });
}

void Audio::resumeMusic() {
    if (mixer) mixer->post([](Mixer&) { Mix_ResumeMusic(); });
}

void Audio::stopMusic() {
    if (mixer) mixer->post([](Mixer&) { Mix_HaltMusic(); });
}

void Audio::playEffect(const std::string& name) {
    if (!mixer) return;
    mixer->post([name, path = Files::instance().fullPath(name)](Mixer& mixer) {
        // Channel -1 takes a free one; with all 16 busy the effect isn't played.
        if (Mix_Chunk* effect = mixer.effect(name, path)) Mix_PlayChannel(-1, effect, 0);
    });
}

void Audio::setEffectsVolume(float volume) {
    // 0.5 gives 64 of 128; values outside 0 to 1 are held at the ends.
    const int level = int(std::clamp(volume, 0.f, 1.f) * MIX_MAX_VOLUME);
    if (mixer) mixer->post([level](Mixer&) { Mix_Volume(-1, level); });
}

void Audio::preloadMusic(const std::string& name) {
    if (!mixer) return;
    mixer->post([name, path = Files::instance().fullPath(name)](Mixer& mixer) { mixer.music(name, path); });
}

// Only fills the table, so that the first play needn't decode.
void Audio::preloadEffect(const std::string& name) {
    if (!mixer) return;
    mixer->post([name, path = Files::instance().fullPath(name)](Mixer& mixer) { mixer.effect(name, path); });
}

} // namespace engine
