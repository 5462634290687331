#include "naval/combat/level/Generator.h"
#include "naval/combat/level/LevelLayout.h"
#include "naval/combat/map/ColorZones.h"
#include "naval/debug/map/PlaceLooks.h"

namespace Tessaron {

/// Generates a level, and lays it out below its own node. A `PlaceLooks` there shows the places.
class TestGenerateLevels : public Component {
public:
    Vec3 start{0};
    float stepCell = 1;
    int Column = 5, Row = 9;
    int colony = 1;
    int complexy = 0;
    LevelData levelData;

    /// Empty cells, row by row.
    static std::vector<CellData> GenerateGrid(int x, int z) {
        std::vector<CellData> cells;
        for (int row = 0; row < z; ++row)
            for (int column = 0; column < x; ++column)
                cells.push_back({column, row, ""});
        return cells;
    }

    void Fields(FieldVisitor& v) override;
    void Start() override {
        levelData = Generator::Generate(Column, Row, complexy, colony, true);
        Util::LoadRigLevel(levelData, start, stepCell, GetNode());
        if (const auto looks = GetNode().Get<PlaceLooks>())
            looks->DressAll();
    }
};
COMPONENT(TestGenerateLevels, start, stepCell, Column, Row, colony, complexy)

/// Keeps the territory of a map painted. It hands over no ships, so the two starting colours stay.
class TestColorZones : public Component {
public:
    Required<ColorZonesSettings> settings;

    void Fields(FieldVisitor& v) override;
    void Start() override {
        colorZones = Make<ColorZones>(settings);
        colorZones->Create();
        Run(colorZones->CalcZoneElementsAsync());
    }

private:
    Owned<ColorZones> colorZones;
};
COMPONENT(TestColorZones, settings)

} // namespace Tessaron
