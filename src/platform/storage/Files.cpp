/*
 * Holds changes in memory by file name and hands them to a store in batches. Reads look at the
 * waiting changes first and then at the store, so a caller sees its own writes before they are
 * committed. `Commit` gives a copy of the changes to `ApplyAll`, on a thread or at once, and
 * `FinishCommit` collects the outcome, forgets what was saved and reports what failed. `changes`
 * is touched only by the calling side, while `stuck` is shared with the running commit, so
 * `KeepAside` finishes that commit before using it.
 */
#include "platform/storage/Files.h"

#include <cctype>

#include "platform/Console.h"

namespace {

constexpr int mostKeptAside = 10'000;

std::string_view WithoutSlash(std::string_view name) {
    return name.substr(name.starts_with('/'));
}

std::string Checked(std::string_view given) {
    const std::string name(WithoutSlash(given));
    // The count of 3 is needed because the last of the forbidden letters is a zero byte, which
    // would otherwise end the list.
    if (name.empty() || name.starts_with('.') || name.find_first_of("/\\\0", 0, 3) != name.npos)
        throw FileError(fmt::format("\"{}\" is not a plain file name", given));
    return name;
}

} // namespace

// The percent sign is itself escaped, which keeps different texts different: `a/b` becomes
// `a%2Fb`, and `a%2Fb` becomes `a%252Fb`.
std::string Files::EscapeName(std::string_view outside) {
    std::string name;
    for (unsigned char letter : outside) {
        if ((letter < 128 && std::isalnum(letter)) || letter == '-' || letter == '_')
            name += char(letter);
        else
            name += fmt::format("%{:02X}", letter);
    }
    return name;
}

bool Files::Exists(std::string_view given) const {
    const auto name = Checked(given);
    const auto change = changes.find(name);
    // A waiting deletion has no content and so hides a file that the store still has.
    return change != changes.end() ? change->second.content.has_value() : Has(name);
}

std::optional<std::string> Files::Read(std::string_view given) const {
    const auto name = Checked(given);
    if (const auto change = changes.find(name); change != changes.end())
        return change->second.content;
    return Has(name) ? std::optional(Load(name)) : std::nullopt;
}

std::vector<std::string> Files::List(std::string_view prefix) const {
    const auto stored = Names();
    std::set<std::string> names(stored.begin(), stored.end());
    for (const auto& [name, change] : changes) {
        if (change.content)
            names.insert(name);
        else
            names.erase(name);
    }
    std::erase_if(names, [&](const std::string& name) { return !name.starts_with(WithoutSlash(prefix)); });
    return {names.begin(), names.end()};
}

void Files::Write(std::string_view name, std::string content, OnFailure onFailure) {
    Change& change = changes[Checked(name)];
    // The log hears once of a file that keeps failing; a caller who asks hears of each of its writes.
    change.reported &= !onFailure;
    change.content = std::move(content);
    change.onFailure = std::move(onFailure);
    // A running commit carries the older content. Clearing the mark keeps `FinishCommit` from
    // dropping this newer one when the older has been saved.
    change.underWay = false;
    hasNewChanges = true;
}

void Files::Delete(std::string_view name) {
    changes[Checked(name)] = {};
    hasNewChanges = true;
}

void Files::DeleteAll(std::string_view prefix) {
    for (const auto& name : List(prefix))
        Delete(name);
}

void Files::KeepAside(std::string_view given) {
    const auto name = Checked(given);
    // The thread may be writing this very file. A change still waiting is then written out below,
    // so that the latest content is what gets kept aside.
    FinishCommit();
    try {
        if (const auto change = changes.find(name); change != changes.end()) {
            Prepare(name, change->second);
            Apply(name, change->second);
            changes.erase(change);
        }
        MoveAside(name);
    } catch (const FileError& error) {
        // `Prepare` tries again before new content is stored under this name, and fails that write
        // if the damaged file still cannot be moved.
        stuck.insert(name);
        Console::Error("Could not keep {} aside: {}", name, error.what());
    }
}

void Files::MoveAside(const std::string& name) {
    if (Has(name)) {
        std::string kept = name + ".damaged";
        for (int number = 2; Has(kept); ++number) {
            // In a folder that cannot be entered, every name seems to be taken.
            if (number > mostKeptAside)
                throw FileError("there is no free name for it");
            kept = fmt::format("{}.damaged{}", name, number);
        }
        Rename(name, kept);
        Console::Warning("{} could not be read and is kept as {}", name, kept);
    }
    stuck.erase(name);
}

void Files::Prepare(const std::string& name, const Change& change) {
    if (stuck.contains(name))
        MoveAside(name);
    if (change.content)
        Store(name, *change.content);
}

void Files::Apply(const std::string& name, const Change& change) {
    if (change.content)
        PutInPlace(name);
    else if (Has(name))
        Remove(name);
}

// Works in two passes, so that a content that cannot be stored is found before `PutInPlace` or
// `Remove` has touched a file. A failure in the second pass concerns its own file only, and the
// others still go through.
Files::Failures Files::ApplyAll(const Changes& batch) {
    Failures failures;
    const auto forEach = [&](auto step) {
        for (const auto& [name, change] : batch) {
            try {
                if (!failures.ofFiles.contains(name))
                    (this->*step)(name, change);
            } catch (const FileError& error) {
                failures.ofFiles[name] = error.what();
            }
        }
    };
    forEach(&Files::Prepare);
    if (!failures.ofFiles.empty()) {
        failures.heldBackAll = true;
        for (const auto& [name, change] : batch)
            if (change.content)
                Discard(name);
        return failures;
    }
    // A single file needs no seal, since there is no second one it could disagree with.
    if (batch.size() > 1)
        Seal();
    forEach(&Files::Apply);
    try {
        FlushFolder();
    } catch (const FileError& error) {
        failures.ofFolder = error.what();
    }
    return failures;
}

void Files::Commit() {
    // `hasNewChanges` stays set here, so a later call picks up what has to wait now.
    if (runningCommit.valid() && runningCommit.wait_for(std::chrono::seconds(0)) != std::future_status::ready)
        return;
    // This comes before the flag is read because a failure report may write files, and those
    // writes then join this commit.
    FinishCommit();
    if (!std::exchange(hasNewChanges, false))
        return;
    for (auto& [name, change] : changes)
        change.underWay = true;
    const bool inBackground = writeInBackground && IsSlow();
    // The batch is a copy, so callers can go on changing `changes` while the thread works.
    runningCommit = std::async(inBackground ? std::launch::async : std::launch::deferred,
                               [this, batch = changes] { return ApplyAll(batch); });
    if (!inBackground)
        FinishCommit();
}

void Files::FinishCommit() {
    if (!runningCommit.valid())
        return;
    const Failures failures = runningCommit.get();
    failing = !failures.ofFiles.empty();
    // An entry goes only if it was saved and has not been changed since. Where everything was held
    // back, even files without a failure of their own stay.
    std::erase_if(changes, [&](const auto& named) {
        return named.second.underWay && !failures.heldBackAll && !failures.ofFiles.contains(named.first);
    });
    if (failures.ofFolder)
        Console::Error("Failed to flush the data folder: {}", *failures.ofFolder);
    // Failures are told afterwards: whoever hears of them may read and write.
    std::vector<std::function<void()>> reports;
    for (auto& [name, change] : changes) {
        const bool tried = std::exchange(change.underWay, false);
        const auto failure = failures.ofFiles.find(name);
        // `reported` is set only when this file did fail, because the exchange comes last in the
        // condition.
        if (tried && failure != failures.ofFiles.end() && !std::exchange(change.reported, true))
            reports.push_back([name, tell = change.onFailure, reason = failure->second] {
                tell ? tell(reason) : Console::Error("Failed to save {}: {}", name, reason);
            });
    }
    for (const auto& report : reports)
        report();
}

void Files::Close() {
    // With the thread ruled out, the `Commit` below returns only when its writing is done.
    writeInBackground = false;
    FinishCommit();
    Retry();
    Commit();
}
