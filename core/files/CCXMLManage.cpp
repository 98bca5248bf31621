/*
 * Holds one XML document in memory and reaches its values by paths of element names. Opening or
 * creating a file makes the document; the setters go through `setStringForKey`, the getters
 * through `textAt`, and `closeXmlFile` prints the document back to disk. `currentPath` follows the
 * file last asked about, while `documentPath` stays with the document, so a question about another
 * file doesn't change where it is saved.
 */
#include "core/files/CCXMLManage.h"

#include "core/files/CCFileManager.h"
#include "core/game.h"
#include "core/text/strFormat.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <tinyxml2.h>

using namespace tinyxml2;

static std::unique_ptr<CCXMLManage> theStore;

CCXMLManage* CCXMLManage::sharedInstance() {
    if (!theStore) theStore = std::make_unique<CCXMLManage>();
    return theStore.get();
}

// Changes since the last `closeXmlFile` are dropped, and pointers from `sharedInstance` are no
// longer valid.
void CCXMLManage::destoryInstance() { theStore.reset(); }

// Defined here because the header only declares `XMLDocument`, and deleting it needs the full
// type.
CCXMLManage::~CCXMLManage() = default;

// --- Files

static std::string writablePathOf(const std::string& name) {
    return Files::instance().writableFolder() + std::filesystem::path(name).filename().string();
}

/** Any other name would be saved, and the whole file could never be read again. */
static bool isElementName(const std::string& name) {
    // An empty name fails at the first test, where `name[0]` is the closing zero; `all_of` alone
    // would accept it.
    return XMLUtil::IsNameStartChar(name[0]) && std::ranges::all_of(name, XMLUtil::IsNameChar);
}

bool CCXMLManage::isXMLFileExist(const std::string& name) {
    currentPath = writablePathOf(name);
    return std::ifstream(currentPath).is_open();
}

bool CCXMLManage::copyXMLFile(const std::string& name) {
    const auto shipped = Files::instance().read(name);
    currentPath = writablePathOf(name);
    return shipped && CCFileManager::Instance()->saveTextToPath(currentPath, *shipped);
}

bool CCXMLManage::openXMLFile(const std::string& name) {
    if (!isXMLFileExist(name) && !copyXMLFile(name)) return false;
    documentPath = currentPath;
    document = std::make_unique<XMLDocument>();
    // A file with nothing but a comment loads without an error, yet has no root to hold values.
    if (document->LoadFile(documentPath.c_str()) != XML_SUCCESS || !document->RootElement()) document.reset();
    return document != nullptr;
}

bool CCXMLManage::createXMLFile(const std::string& name, const std::string& rootName) {
    if (isXMLFileExist(name)) return true;
    if (!isElementName(rootName)) return false;
    // `isXMLFileExist` has just set `currentPath` to this file.
    documentPath = currentPath;
    document = std::make_unique<XMLDocument>();
    document->InsertEndChild(document->NewElement(rootName.c_str()));
    return saveDocument();
}

void CCXMLManage::closeXmlFile() {
    if (document) saveDocument();
}

bool CCXMLManage::saveDocument() const {
    XMLPrinter printer;
    document->Print(&printer);
    return CCFileManager::Instance()->saveTextToPath(documentPath, printer.CStr());
}

// --- Values

void CCXMLManage::setStringForKey(const std::string& key, const std::string& value) {
    const std::vector<std::string> names = SplitString(key, '/');
    XMLElement* element = document ? document->RootElement() : nullptr;
    // Every part is checked before the first element is made, so a bad key leaves no half-built
    // path behind.
    if (!element || names.empty() || !std::ranges::all_of(names, isElementName)) return;
    for (const std::string& name : names) {
        XMLElement* child = element->FirstChildElement(name.c_str());
        element = child ? child : element->InsertNewChildElement(name.c_str());
    }
    // The text becomes the first child, which the cast below relies on. An empty value counts as
    // blank too, so after a reload it is read as empty and not as `otherwise`.
    element->SetText(value.c_str());
    // Mere blanks between two tags wouldn't be read as a text.
    element->FirstChild()->ToText()->SetCData(std::ranges::all_of(value, XMLUtil::IsWhiteSpace));
}

void CCXMLManage::setBoolForKey(const std::string& key, bool value) {
    setStringForKey(key, value ? "true" : "false");
}

void CCXMLManage::setIntegerForKey(const std::string& key, int value) {
    setStringForKey(key, std::to_string(value));
}

void CCXMLManage::setDoubleForKey(const std::string& key, double value) {
    // Six decimals are kept: 2.5 is stored as "2.500000", and 0.0000001 as "0.000000".
    setStringForKey(key, std::to_string(value));
}

const char* CCXMLManage::textAt(const std::string& key) const {
    // With an empty key the loop might take no step and return the text of the root itself.
    const XMLElement* element = document && !key.empty() ? document->RootElement() : nullptr;
    for (const std::string& name : SplitString(key, '/'))
        if (element) element = element->FirstChildElement(name.c_str());
    return element ? element->GetText() : nullptr;
}

std::string CCXMLManage::getStringForKey(const std::string& key, const std::string& otherwise) const {
    const char* text = textAt(key);
    return text ? text : otherwise;
}

bool CCXMLManage::getBoolForKey(const std::string& key, bool otherwise) const {
    const char* text = textAt(key);
    // Only the exact text "true" is true; "1" or "TRUE" gives false, and `otherwise` serves just
    // for a missing text.
    return text ? text == std::string_view("true") : otherwise;
}

int CCXMLManage::getIntegerForKey(const std::string& key, int otherwise) const {
    const char* text = textAt(key);
    // A text that doesn't start with a number gives 0, not `otherwise`; `getDoubleForKey` does the
    // same.
    return text ? std::atoi(text) : otherwise;
}

double CCXMLManage::getDoubleForKey(const std::string& key, double otherwise) const {
    const char* text = textAt(key);
    return text ? std::atof(text) : otherwise;
}
