#pragma once

#include <cstdlib>
#include <filesystem>
#include <stdexcept>
#include <string>

/// An empty folder on the disk that goes with this object.
class TemporaryFolder {
public:
    TemporaryFolder() {
        if (!mkdtemp(path.data()))
            throw std::runtime_error("Could not make " + path);
    }
    TemporaryFolder(const TemporaryFolder&) = delete;
    ~TemporaryFolder() { std::filesystem::remove_all(path); }

    const std::string& Path() const { return path; }

private:
    std::string path = std::filesystem::temp_directory_path() / "orvik-XXXXXX";
};
