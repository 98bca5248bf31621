/*
 * Makes up the content of downloadable files and the list that announces them. For a name, deliver
 * prefers a mishap that has been set to the file itself, and answers 404 when there is neither.
 */
#include "sample/server/resources.h"

#include "core/findBy.h"
#include "sample/server/Answer.h"
#include "sample/world/players.h"

namespace sample {

std::string contentOf(const ResourceFile& file) {
    const std::string line = std::to_string(file.version) + " " + file.name + "\n";
    std::string content;
    while (std::ssize(content) < file.size) content += line;
    // Whole lines overshoot, so the end is cut: a line of 18 bytes and a size of 40 make three
    // lines, 54 bytes, of which 40 stay.
    return content.substr(0, file.size);
}

Delivery deliver(const std::string& name) {
    Resources& resources = worldPart<Resources>();
    // Noted before the lookup, so names that end in a mishap or a 404 are recorded too.
    resources.asked.push_back(name);
    if (resources.mishaps.contains(name)) return resources.mishaps[name];
    const ResourceFile* file = findBy(resources.files, &ResourceFile::name, name);
    return file ? Delivery{.content = contentOf(*file)} : Delivery{.status = 404};
}

static ResourceList resourceList(const Request& request) {
    const Resources& resources = worldPart<Resources>();
    return {resources.version, "http://" + request.host + "/files/", resources.files};
}

static const Answer answers[] = {{21000, resourceList}};

} // namespace sample
