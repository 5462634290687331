/*
 * Implements the store on a shared map, where `Store` takes effect at once and changes pass
 * through `Writable` to honour `readOnly`.
 */
#include "platform/storage/MemoryFiles.h"

std::vector<std::string> MemoryFiles::Names() const {
    std::vector<std::string> names;
    for (const auto& file : disk->files)
        names.push_back(file.first);
    return names;
}

void MemoryFiles::Store(const std::string& name, const std::string& content) {
    Writable()[name] = content;
    ++disk->writes;
}

void MemoryFiles::Remove(const std::string& name) {
    Writable().erase(name);
}

void MemoryFiles::Rename(const std::string& from, const std::string& to) {
    // The content is loaded before the new entry is made, so a missing source adds nothing.
    Writable()[to] = Load(from);
    Remove(from);
}

std::map<std::string, std::string>& MemoryFiles::Writable() {
    if (disk->readOnly)
        throw FileError("Read-only file system");
    return disk->files;
}
