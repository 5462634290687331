#pragma once

#include <memory>

#include "platform/storage/Files.h"

/// A folder that exists only in memory. Hand its `disk` to the next one to start again on the same files.
class MemoryFiles : public Files {
public:
    struct Disk {
        /// What has been committed, by name without a slash.
        std::map<std::string, std::string> files;
        int writes = 0;
        /// Makes every change fail.
        bool readOnly = false;
    };

    explicit MemoryFiles(std::shared_ptr<Disk> disk = std::make_shared<Disk>()) : disk(std::move(disk)) {}
    ~MemoryFiles() override { Close(); }

    const std::shared_ptr<Disk> disk;

private:
    bool Has(const std::string& name) const override { return disk->files.contains(name); }
    std::string Load(const std::string& name) const override { return disk->files.at(name); }
    std::vector<std::string> Names() const override;
    void Store(const std::string& name, const std::string& content) override;
    void Remove(const std::string& name) override;
    void Rename(const std::string& from, const std::string& to) override;

    std::map<std::string, std::string>& Writable();
};
