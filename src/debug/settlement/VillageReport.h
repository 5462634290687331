#pragma once

#include "engine/scene/Node.h"

#include <map>

class BasePage;

/// Watches a village in every frame, and prints how it has fared when the run ends.
class VillageReport : public Component {
public:
    explicit VillageReport(Ref<BasePage> page);

    void LateUpdate() override;

    std::string Text() const;

private:
    /// Adds up by how much a stock has grown, whatever is taken from it in between.
    struct Made {
        int last, total = 0;
        void See(int stock) { total += std::max(0, stock - std::exchange(last, stock)); }
    };
    /// Where a figure stands, and since when it should have left that place.
    struct Standing {
        Vec3 place{0};
        float since = 0;
        bool stuck = false;
    };

    void WatchFigures();
    int CountCitizens() const;

    Ref<BasePage> page;
    Made bread, wood;
    std::map<const Node*, Standing> figures;
    float nextLook = 0;
};
