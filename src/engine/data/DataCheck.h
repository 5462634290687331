#pragma once

#include <functional>
#include <string>
#include <vector>

/// Tells the data check who loads the files whose path begins with `prefix`; the longest prefix counts.
/// Stands as a constant beside the code that reads them. `load` throws what it finds wrong.
struct DataKind {
    DataKind(std::string prefix, std::function<void(const std::string& path)> load);
};

/// Throws `DataError` with "expected ..." unless the condition holds.
void RequireData(bool holds, const std::string& expected);
/// Runs the check, and puts the name of the file before a `DataError` that it throws.
void CheckFile(const std::string& path, const std::function<void()>& check);

/// Loads every file under `data/` and answers what is wrong, a line for each fault.
std::vector<std::string> CheckData();
