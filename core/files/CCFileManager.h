#pragma once

#include "core/net/ByteArray.h"

#include <memory>

/** Writes and reads the small files that the game keeps, each in one piece. */
class CCFileManager {
public:
    static CCFileManager* Instance();

    /** Writes everything up to the write end, whatever has been read. When it fails, the old file is whole.
     */
    bool saveFileToPath(const std::string& path, const ByteArray* data);
    bool saveTextToPath(const std::string& path, std::string_view text);
    /** Null when the file is missing or empty. */
    std::unique_ptr<ByteArray> readFileFromPath(const std::string& path);
    bool checkFileIsExist(const std::string& path) const;
    /** Whether there was a file to delete. */
    bool removeFile(const std::string& path);

    /** The file last saved or read. */
    void setFullPathFileName(const std::string& path) { fullPath = path; }
    const std::string& getFullPathFileName() const { return fullPath; }

private:
    std::string fullPath;
};
