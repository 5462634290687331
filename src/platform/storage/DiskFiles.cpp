#include "platform/storage/DiskFiles.h"

#include <cerrno>
#include <cstdlib>
#include <cstring>
#include <filesystem>

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

namespace {

template <class Result> Result Must(Result result) {
    if (result < 0)
        throw FileError(std::strerror(errno));
    return result;
}

template <class Call> size_t Uninterrupted(Call call) {
    ssize_t result = call();
    while (result < 0 && errno == EINTR)
        result = call();
    return size_t(Must(result));
}

class OpenFile {
public:
    OpenFile(const std::string& path, int flags)
        : handle(Must(open(path.c_str(), flags | O_CLOEXEC, 0600))) {}
    OpenFile(const OpenFile&) = delete;
    ~OpenFile() { close(handle); }

    std::string ReadAll() const {
        std::string content;
        char block[16384];
        while (const size_t count = Uninterrupted([&] { return read(handle, block, sizeof block); }))
            content.append(block, count);
        return content;
    }

    void WriteAll(std::string_view rest) const {
        while (!rest.empty())
            rest.remove_prefix(Uninterrupted([&] { return write(handle, rest.data(), rest.size()); }));
    }

    void Flush() const { Must(fsync(handle)); }

private:
    int handle;
};

} // namespace

std::string DiskFiles::DefaultFolder() {
    if (const char* data = std::getenv("XDG_DATA_HOME"); data && data[0] == '/')
        return std::string(data) + "/orvik";
    const char* home = std::getenv("HOME");
    return std::string(home ? home : ".") + "/.local/share/orvik";
}

bool DiskFiles::Has(const std::string& name) const {
    struct stat facts;
    // What we are not allowed to look at may well be there, and must not pass for a first start.
    return lstat(PathOf(name).c_str(), &facts) == 0 || errno == EACCES || errno == EIO;
}

std::string DiskFiles::Load(const std::string& name) const {
    return OpenFile(PathOf(name), O_RDONLY).ReadAll();
}

std::vector<std::string> DiskFiles::Names() const {
    std::vector<std::string> names;
    std::error_code ignored;
    for (const auto& entry : std::filesystem::directory_iterator(folder, ignored))
        if (std::string name = entry.path().filename(); entry.is_regular_file(ignored) && name[0] != '.')
            names.push_back(std::move(name));
    return names;
}

void DiskFiles::Store(const std::string& name, const std::string& content) {
    std::error_code failure;
    if (std::filesystem::create_directories(folder, failure); failure)
        throw FileError("the folder " + folder + " cannot be made: " + failure.message());
    const std::string beside = "." + name + ".new";
    try {
        const OpenFile file(PathOf(beside), O_WRONLY | O_CREAT | O_TRUNC | O_NOFOLLOW);
        file.WriteAll(content);
        if (flush)
            file.Flush();
        Rename(beside, name);
    } catch (const FileError&) {
        unlink(PathOf(beside).c_str());
        throw;
    }
}

void DiskFiles::Remove(const std::string& name) {
    Must(unlink(PathOf(name).c_str()));
    folderChanged = true;
}

void DiskFiles::Rename(const std::string& from, const std::string& to) {
    Must(rename(PathOf(from).c_str(), PathOf(to).c_str()));
    folderChanged = true;
}

void DiskFiles::FlushFolder() {
    if (std::exchange(folderChanged, false) && flush)
        OpenFile(folder, O_RDONLY | O_DIRECTORY).Flush();
}
