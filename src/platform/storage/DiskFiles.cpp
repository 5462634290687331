/*
 * Keeps files in one folder so that a commit cut short can be finished or dropped at the next
 * start. `Store` writes each content to a hidden ready file, `Seal` marks that the whole set is
 * complete, `PutInPlace` renames a ready file over the old one, and `FlushFolder` takes the seal
 * away. `Claim` locks the folder and then calls `Recover`, which looks for the seal to decide
 * whether ready files left behind are moved into place or deleted.
 */
#include "platform/storage/DiskFiles.h"

#include "platform/time/SystemTime.h"

#include <cerrno>
#include <cstdlib>
#include <cstring>
#include <filesystem>

#include <fcntl.h>
#include <pwd.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

namespace {

/// While a file of this name is there, all that lies ready is whole and belongs in its place.
constexpr auto sealName = ".sealed";
constexpr std::string_view readyEnding = ".new";
constexpr double secondsBetweenTries = 0.05;

std::string ReadyName(const std::string& name) {
    return "." + name + std::string(readyEnding);
}

// `errno` is read right after the failed call, before another call can change it. A good result is
// passed through, so a call can be wrapped where its value is used.
template <class Result> Result Must(Result result) {
    if (result < 0)
        throw FileError(std::strerror(errno));
    return result;
}

// A signal can end a read or write with EINTR before any byte has moved, so the call is simply
// repeated.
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
        // `write` may take less than it is offered, so what it took is cut off and the rest is
        // offered again.
        while (!rest.empty())
            rest.remove_prefix(Uninterrupted([&] { return write(handle, rest.data(), rest.size()); }));
    }

    void Flush() const { Must(fsync(handle)); }

private:
    int handle;
};

} // namespace

// `Close` must run here, while this class's overrides can still be called, and before the lock is
// given up to another game.
DiskFiles::~DiskFiles() {
    Close();
    if (lock >= 0)
        close(lock);
}

std::string DiskFiles::DefaultFolder() {
    if (const char* data = std::getenv("XDG_DATA_HOME"); data && data[0] == '/')
        return std::string(data) + "/orvik";
    const char* home = std::getenv("HOME");
    if (!home || home[0] != '/')
        if (const passwd* user = getpwuid(getuid()))
            home = user->pw_dir;
    if (!home || home[0] != '/')
        throw FileError("There is no place for your saves: set HOME, or name a folder with --data-folder.");
    return std::string(home) + "/.local/share/orvik";
}

bool DiskFiles::IsDefaultFolder() const {
    try {
        std::error_code missing;
        // The plain comparison also works before the folder exists, when `equivalent` can only
        // report an error and false.
        return folder == DefaultFolder() || std::filesystem::equivalent(folder, DefaultFolder(), missing);
    } catch (const FileError&) {
        return false;
    }
}

void DiskFiles::MakeFolder() const {
    std::error_code failure;
    if (std::filesystem::create_directories(folder, failure); failure)
        throw FileError("the folder " + folder + " cannot be made: " + failure.message());
}

// Any other failure means a file system without locks, on which the game runs unlocked.
bool DiskFiles::IsHeldByAnother() const {
    // Asking also takes the lock where it is free.
    return flock(lock, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
}

void DiskFiles::Claim(double patience) {
    try {
        MakeFolder();
        // Through ".", because a folder that cannot be entered may still be opened by its own name.
        lock = Must(open(PathOf(".").c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC));
    } catch (const FileError& error) {
        throw FileError("The data folder " + folder + " cannot be used: " + error.what());
    }
    // The lock is tried before the clock is looked at, so a patience of 0 still makes one attempt.
    for (const double giveUpAt = SystemTime::SteadySeconds() + patience; IsHeldByAnother();
         SystemTime::Sleep(secondsBetweenTries))
        if (SystemTime::SteadySeconds() >= giveUpAt)
            throw FileError("The game is running already, with the data folder " + folder + ".");

    // Such a save is not damaged: a fresh start would put a new player in its place.
    for (const auto& name : Names())
        if (name.find(".damaged") == name.npos && faccessat(lock, name.c_str(), R_OK, AT_EACCESS) != 0)
            throw FileError("The file " + PathOf(name) + " may not be read: " + std::strerror(errno));
    // This has to wait for the lock: ready files could otherwise belong to a commit that another
    // game is still writing.
    Recover();
}

void DiskFiles::Recover() {
    sealed = Has(sealName);
    // Names are collected first, since renaming and deleting during the walk could change what it
    // visits.
    std::vector<std::string> ready;
    for (const auto& entry : std::filesystem::directory_iterator(folder))
        if (const std::string name = entry.path().filename();
            name.starts_with('.') && name.ends_with(readyEnding))
            ready.push_back(name);
    for (const auto& name : ready) {
        // The dot and the ending are cut off: `.map.new` has 8 letters, so 8 - 1 - 4 = 3 are taken
        // after the dot, giving `map`.
        if (sealed)
            Rename(name, name.substr(1, name.size() - 1 - readyEnding.size()));
        else
            unlink(PathOf(name).c_str());
    }
    FlushFolder();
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
    MakeFolder();
    try {
        // A ready file left from before is emptied and used again, while a symbolic link in its
        // place is refused.
        const OpenFile file(PathOf(ReadyName(name)), O_WRONLY | O_CREAT | O_TRUNC | O_NOFOLLOW);
        file.WriteAll(content);
        if (flush)
            file.Flush();
    } catch (const FileError&) {
        Discard(name);
        throw;
    }
}

void DiskFiles::Discard(const std::string& name) {
    unlink(PathOf(ReadyName(name)).c_str());
}

// Where the seal cannot be made, the files still go into place one by one.
void DiskFiles::Seal() {
    sealed = mknod(PathOf(sealName).c_str(), S_IFREG | 0600, 0) == 0 || errno == EEXIST;
}

void DiskFiles::PutInPlace(const std::string& name) {
    try {
        Rename(ReadyName(name), name);
    } catch (const FileError&) {
        // A ready file left behind could be moved into place by a later recovery, over newer
        // content.
        Discard(name);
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
    // `Remove` sets `folderChanged`, so the flush below covers the removal of the seal too.
    if (std::exchange(sealed, false))
        Remove(sealName);
    if (std::exchange(folderChanged, false) && flush)
        OpenFile(folder, O_RDONLY | O_DIRECTORY).Flush();
}
