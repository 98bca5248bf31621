#pragma once

#include <map>
#include <stdexcept>
#include <string>
#include <vector>

/** Where features leave what others look up without knowing them. They fill it before launch. Each registry
 *  is a global, and lasts as long as the program. */
class AnyRegistry {
public:
    virtual void clear() = 0;
    /** For a game that is set up anew. */
    static void clearAll() {
        for (AnyRegistry* each : all) each->clear();
    }
    /** What stands in the registry of "page", "window" or "area", numbers as their digits. */
    static std::vector<std::string> keysOf(const std::string& what) {
        for (const AnyRegistry* each : all)
            if (each->what == what) return each->keys();
        return {};
    }

protected:
    explicit AnyRegistry(const char* what) : what(what) { all.push_back(this); }
    ~AnyRegistry() = default;

    const char* what;

private:
    virtual std::vector<std::string> keys() const = 0;

    static inline std::vector<AnyRegistry*> all;
};

template <class Key, class Entry>
class Registry final : public AnyRegistry {
public:
    /** What its entries are called in a complaint. */
    explicit Registry(const char* what) : AnyRegistry(what) {}

    /** Throws when the key is taken: else the order of the features would decide what the player gets. */
    void add(const Key& key, const Entry& entry) {
        if (!entries.emplace(key, entry).second)
            throw std::logic_error(std::string("Added twice: ") + what + " " + written(key));
    }
    /** Null for one that nobody has added. */
    const Entry* find(const Key& key) const {
        const auto found = entries.find(key);
        return found == entries.end() ? nullptr : &found->second;
    }
    void clear() override { entries.clear(); }

private:
    static std::string written(int key) { return std::to_string(key); }
    static std::string written(const std::string& key) { return key; }
    std::vector<std::string> keys() const override {
        std::vector<std::string> found;
        for (const auto& [key, entry] : entries) found.push_back(written(key));
        return found;
    }

    std::map<Key, Entry> entries;
};
