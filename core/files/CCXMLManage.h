#pragma once

#include <memory>
#include <string>

namespace tinyxml2 {
class XMLDocument;
}

/** Settings in an XML file of the writable folder. The key "a/b" is the text of the element b in the element a
 *  in the root. Nothing is written before `closeXmlFile`.
 *
 *      CCXMLManage& store = *CCXMLManage::sharedInstance();
 *      if (!store.openXMLFile("hints.xml")) store.createXMLFile("hints.xml", "hints");
 *      store.setBoolForKey("bag/seen", true);
 *      store.closeXmlFile();
 *
 *  Of a file's name only the last part counts in the writable folder.
 *
 *  No screen keeps anything here yet: what the game remembers today lies in the small binary files of
 *  core/files/SavedFile.h. */
class CCXMLManage {
public:
    static CCXMLManage* sharedInstance();
    static void destoryInstance();
    ~CCXMLManage();

    void setCurrentPath(const std::string& path) { currentPath = path; }
    /** Null when there is none. */
    const char* getCurrentFullPath() const { return currentPath.empty() ? nullptr : currentPath.c_str(); }
    tinyxml2::XMLDocument* getCurrentDocument() const { return document.get(); }

    // Each of these four makes the file's path the current one.
    bool isXMLFileExist(const std::string& name);
    /** From the app's files. */
    bool copyXMLFile(const std::string& name);
    /** The first time, a copy of the app's file. One that isn't XML leaves no document. */
    bool openXMLFile(const std::string& name);
    /** A file that exists is left alone, and isn't opened. */
    bool createXMLFile(const std::string& name, const std::string& rootName);
    /** Saves the document to the file that it has come from. */
    void closeXmlFile();

    /** Nothing happens without a document, or when the key has a part that no element can be named. */
    void setStringForKey(const std::string& key, const std::string& value);
    void setBoolForKey(const std::string& key, bool value);
    void setIntegerForKey(const std::string& key, int value);
    void setDoubleForKey(const std::string& key, double value);
    void setFloatForKey(const std::string& key, float value) { setDoubleForKey(key, value); }

    std::string getStringForKey(const std::string& key, const std::string& otherwise) const;
    bool getBoolForKey(const std::string& key, bool otherwise) const;
    int getIntegerForKey(const std::string& key, int otherwise) const;
    double getDoubleForKey(const std::string& key, double otherwise) const;
    float getFloatForKey(const std::string& key, float otherwise) const {
        return float(getDoubleForKey(key, otherwise));
    }

private:
    const char* textAt(const std::string& key) const;
    bool saveDocument() const;

    std::string currentPath, documentPath;
    std::unique_ptr<tinyxml2::XMLDocument> document;
};
