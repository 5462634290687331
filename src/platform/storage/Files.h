#pragma once

#include <functional>
#include <future>
#include <map>
#include <optional>
#include <set>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

struct FileError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

/// The player's folder. Changes can be read back at once and reach the disk together, at the end of the
/// frame. A name may begin with a slash; one that is anything but a plain file name after that throws
/// `FileError`.
class Files {
public:
    using OnFailure = std::function<void(const std::string& reason)>;

    virtual ~Files() = default;

    /// Makes an id or name from outside fit to be part of a file name. Different texts stay different.
    static std::string EscapeName(std::string_view outside);

    bool Exists(std::string_view name) const;
    /// Nothing for a missing file; throws `FileError` for one that is there and cannot be read.
    std::optional<std::string> Read(std::string_view name) const;
    /// The names that begin so, sorted, without a slash.
    std::vector<std::string> List(std::string_view prefix = {}) const;

    /// A failure is logged as an error, or told to `onFailure`, which may run after its caller is gone.
    void Write(std::string_view name, std::string content, OnFailure onFailure = {});
    void Delete(std::string_view name);
    void DeleteAll(std::string_view prefix = {});
    /// Renames a damaged file to "NAME.damaged" (".damaged2", ...), so that a fresh start cannot overwrite
    /// it.
    void KeepAside(std::string_view name);

    /// Carries out the changes, or none of them where one cannot be written: what was paid in one file was
    /// received in another. Those that fail stay readable and are tried again together with the next ones, or
    /// after `Retry`.
    void Commit();
    void Retry() { hasNewChanges = !changes.empty(); }
    /// The last commit of a run, which also tries what failed before.
    void Close();

    /// Whether the last commit has left something unsaved.
    bool IsFailing() const { return failing; }

    /// Lets a commit to a slow store return at once, while a thread waits for the disk. Until that is done,
    /// further commits leave their changes to a later one.
    bool writeInBackground = false;

protected:
    /// What a store implements. The names are checked already, and a failure throws `FileError`.
    virtual bool Has(const std::string& name) const = 0;
    virtual std::string Load(const std::string& name) const = 0;
    virtual std::vector<std::string> Names() const = 0;
    /// A store that can be interrupted only lays the content ready, and hears `Seal` when all files of the
    /// commit are, and then `PutInPlace` for each. Where one could not be laid ready, it hears `Discard` for
    /// the others.
    virtual void Store(const std::string& name, const std::string& content) = 0;
    virtual void Discard(const std::string& /*name*/) {}
    virtual void Seal() {}
    virtual void PutInPlace(const std::string& /*name*/) {}
    virtual void Remove(const std::string& name) = 0;
    virtual void Rename(const std::string& from, const std::string& to) = 0;
    virtual void FlushFolder() {}
    /// A slow store must bear being read while another thread changes it.
    virtual bool IsSlow() const { return false; }

private:
    struct Change {
        std::optional<std::string> content; ///< None deletes the file.
        OnFailure onFailure;
        bool reported = false;
        bool underWay = false; ///< The running commit has it just as it is here.
    };
    using Changes = std::map<std::string, Change>;
    struct Failures {
        std::map<std::string, std::string> ofFiles;
        std::optional<std::string> ofFolder;
        bool heldBackAll = false; ///< Also those that could have been written.
    };

    void MoveAside(const std::string& name);
    void Prepare(const std::string& name, const Change& change);
    void Apply(const std::string& name, const Change& change);
    Failures ApplyAll(const Changes& batch);
    void FinishCommit();

    Changes changes;
    std::future<Failures> runningCommit;
    /// Damaged files that could not be moved aside yet.
    std::set<std::string> stuck;
    bool hasNewChanges = false;
    bool failing = false;
};
