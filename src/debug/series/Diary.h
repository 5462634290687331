#pragma once

#include <map>
#include <optional>
#include <set>
#include <string>
#include <vector>

/// What the lines of a `Ledger` say of one player over several starts, each of which but the last was killed.
/// A start has to find what he had at one moment of the last two seconds before the kill: whoever has the new
/// level has paid its gold.
class Diary {
public:
    /// A line of the ledger, or "start" before those of each start. Others are passed over.
    void Read(const std::string& line);

    /// What was found together, and never was; nothing while all is well.
    const std::string& Fault() const { return fault; }
    int Compared() const { return compared; }

private:
    using Amounts = std::map<std::string, int64_t>;
    struct Change {
        double time;
        std::string what;
        int64_t before;
    };

    void BeginStart();
    /// An amount at a time of the present start. The first of its kind is what the start has found.
    void Note(double time, const std::string& what, int64_t amount);
    std::set<Amounts> LastMoments() const;
    void Compare(const std::string& what, int64_t amount);

    /// All that the saves may hold. What a start has not come to see is as the one before has left it.
    std::set<Amounts> possible{{}};
    Amounts amounts;
    std::vector<Change> changes;
    double now = 0;
    std::string found, fault;
    int compared = 0;
};
