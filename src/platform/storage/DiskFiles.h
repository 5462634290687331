#pragma once

#include "platform/storage/Files.h"

/// A folder on the disk, made when first written to. After a kill the files that one commit has written are
/// all old or all new: the map's save and the player's count the same soldiers.
class DiskFiles : public Files {
public:
    explicit DiskFiles(std::string folder) : folder(std::move(folder)) {}
    DiskFiles(const DiskFiles&) = delete;
    ~DiskFiles() override;

    /// Where this desktop keeps the data of programs, plus "orvik". Throws `FileError` for a user without a
    /// home.
    static std::string DefaultFolder();

    /// Whether this is that folder, by whatever path.
    bool IsDefaultFolder() const;

    /// Makes the folder and locks it for as long as this object lives, and finishes a commit that was cut
    /// short. Throws `FileError` with a sentence for the player where another game holds it for that many
    /// seconds, or where it or a file in it may not be read.
    void Claim(double patience = 0);

    /// Off only to measure everything but the disk.
    bool flush = true;

protected:
    void Store(const std::string& name, const std::string& content) override;
    void PutInPlace(const std::string& name) override;

private:
    bool Has(const std::string& name) const override;
    std::string Load(const std::string& name) const override;
    std::vector<std::string> Names() const override;
    void Discard(const std::string& name) override;
    void Seal() override;
    void Remove(const std::string& name) override;
    void Rename(const std::string& from, const std::string& to) override;
    void FlushFolder() override;
    bool IsSlow() const override { return true; }

    void MakeFolder() const;
    bool IsHeldByAnother() const;
    void Recover();
    std::string PathOf(const std::string& name) const { return folder + "/" + name; }

    std::string folder;
    bool folderChanged = false;
    bool sealed = false;
    int lock = -1;
};
