/*
 * Tests templates, scenes, save folders and the data check on small files laid over the game's
 * data. The components `TestGate` and `TestWeight` offer one field for each kind of value that
 * needs care: references to nodes and components, a list of records, a checked name and a key that
 * may stand on the node. `Gates` supplies the template that most of the cases clone, extend or
 * break.
 */
#include "engine/data/DataCheck.h"
#include "engine/data/DataFolder.h"
#include "engine/fields/NameIn.h"
#include "engine/scene/SaveFolder.h"
#include "testing/HeadlessGame.h"
#include "testing/Near.h"

namespace {

struct Flags {
    static constexpr auto entryKind = "flag";
    // One known name is enough: "blue" passes, and "green" below has to be refused.
    bool Has(const std::string& name) const { return name == "blue"; }
};

struct Hinge {
    Ref<Node> on;
    // Starts at 1, so that the 2 from a "set" path can be told apart from a value nobody touched.
    float length = 1;
    FIELDS(on, length)
};

struct TestGate : Component {
    std::string motto;
    Ref<Node> door;
    Ref<TestGate> next;
    std::vector<Hinge> hinges;
    NameIn<Flags> flag;
    bool sawLastRoot = false;

    void Fields(FieldVisitor& v) override;
    // Notes whether a root that comes later in the scene file already exists when this one wakes.
    void Awake() override { sawLastRoot = static_cast<bool>(The<Scene>().Find("LastRoot")); }
};
COMPONENT(TestGate, motto, door, next, hinges, flag)

struct TestWeight : Component {
    int heft = 0;
    void Fields(FieldVisitor& v) override;
};
// Lets "heft" stand directly on a node, as on the door in `Gates`, and bring its component along.
COMPONENT(TestWeight, heft)
NODE_KEYS(TestWeight);

struct Gates : HeadlessGame {
    Gates() {
        // The two hinges refer to a child and, with ".", to the gate itself.
        Data("templates/test/Gate.json", R"({ "position": [1, 0, 0],
            "TestGate": { "motto": "open", "door": "Frame/Door", "hinges": [{ "on": "Frame" }, { "on": "." }] },
            "children": [ { "name": "Frame", "children": [ { "name": "Door", "heft": 3 } ] } ] })");
    }
};

} // namespace

TEST_CASE_FIXTURE(Gates, "a clone is named after its template and its references point into itself") {
    const auto first = Spawn("test/Gate");
    // Copies a live node and hangs the copy under it. The place is meant in the world, so the
    // parent's own must not be added.
    const auto second = Instantiate(first, {0, 2, 0}, Math::noTurn, first);
    CHECK(first->name == "Gate(Clone)");
    CHECK(second->Position() == Near({0, 2, 0}));
    for (const auto& gate : {first, second}) {
        // A reference copied as it stands would lead from the second gate to the door of the
        // first.
        CHECK(gate->Get<TestGate>()->door == gate->Find("Frame/Door"));
        CHECK(gate->Get<TestGate>()->hinges.at(1).on == gate);
    }
    // The loaded pattern itself stays asleep while its clones live.
    CHECK_FALSE(The<Templates>().Get("test/Gate")->ActiveInHierarchy());
    CHECK_FALSE(The<Templates>().Find("test/None"));
}

TEST_CASE_FIXTURE(Gates, "a template starts from another, sets its parts and puts children into it") {
    // The paths under "set" cover its forms: a field of the root, a field by component name with
    // an index, the node's own field through "Node", a key that belongs to a component, and a
    // whole node without a point. "Frame/Bell" only exists because "set" comes after the children.
    const auto root = Build(R"({ "from": "test/Gate", "into": "Frame",
        "TestGate": { "next": "@test/Gate", "enabled": false },
        "set": { ".motto": "shut", "TestGate.hinges[0].length": 2, "Frame/Door/Node.active": false,
                 "Frame/Door.heft": 9, "Frame/Bell.scale": 2, "Frame": { "layer": "Ignore", "TestGate": { "door": "/" } } },
        "children": [ { "name": "Bell" } ] })");
    const auto gate = root->Get<TestGate>();
    // The "TestGate" key changed the inherited component instead of adding a second. The one on
    // "Frame" is not counted here.
    CHECK(root->GetAll<TestGate>().size() == 1);
    CHECK_FALSE(gate->Enabled());
    CHECK(gate->motto == "shut");
    CHECK(gate->hinges.at(0).length == 2);
    // Setting the length leaves the rest of that hinge as inherited, now pointing into the new
    // tree.
    CHECK(gate->hinges.at(0).on == root->Find("Frame"));
    CHECK_FALSE(gate->door->ActiveSelf());
    CHECK(gate->door->Get<TestWeight>()->heft == 9);
    CHECK(root->Find("Frame/Bell")->LocalScale() == Vec3(2));
    // "/" was read on "Frame" but means the top of the tree.
    CHECK(root->Find("Frame")->Get<TestGate>()->door == root);
    CHECK_FALSE(LayerMask().Has(root->Find("Frame")->layer));
    // The "@" reference leads to the template itself, which the "shut" of this tree has not
    // touched.
    CHECK(gate->next->motto == "open");
}

TEST_CASE_FIXTURE(Gates, "a wrong template is refused with file, line and what is wrong") {
    // Members of a template, and a part of the message they must lead to.
    const std::pair<const char*, const char*> cases[] = {
        {R"("colour": 1)", "Built.json:2: Built: unknown key \"colour\""},
        {R"("Gaet": {})", "Built.json:2: Built: there is no component \"Gaet\""},
        {R"("TestGate": { "moto": "" })", "Built.json:2: Built/TestGate: unknown key \"moto\""},
        {R"("TestGate": { "door": "Nowhere" })", "Built/TestGate.door: the path \"Nowhere\" leads nowhere"},
        {R"("TestGate": { "flag": "green" })", "there is no flag \"green\""},
        {R"("from": "test/Gate", "TestGate": { "next": "Frame" })", "TestGate on \"Frame\""},
        {R"("from": "test/Gate", "set": { "Roof.motto": "" })", "the path \"Roof.motto\" leads nowhere"},
        {R"("from": "test/Gate", "set": { ".hinges[5].length": 1 })", "index below [2]"},
        {R"("from": "test/Gaet")", "Built.json:2: there is no template \"test/Gaet\""},
        {R"("from": "Built")", "needs itself"},
        {R"("position": [1, 2])", "Built.position: expected a list of 3 numbers"},
        {R"("layer": "Sky")", "there is no layer \"Sky\""},
        {R"("children": [3])", "expected an object"},
        {R"("scale": 1, "scale": 2)", "Built.json: line 2: the key \"scale\" stands twice"},
        {R"("name" "x")", "Built.json: parse error at line 2"},
    };
    // The members go on the second line of the file, hence the ":2:" in the messages.
    for (const auto& [members, fault] : cases)
        CHECK_THROWS_WITH_AS(Build(fmt::format("{{\n{} }}", members)), doctest::Contains(fault), DataError);
}

TEST_CASE_FIXTURE(Gates, "a scene replaces all roots but the kept ones, and is whole before anything wakes") {
    Data("scenes/yard.json", R"({ "children": [ { "from": "test/Gate" }, { "name": "LastRoot" } ] })");
    auto& scene = The<Scene>();
    const auto kept = Node::Create("Kept"), lost = Node::Create("Lost");
    scene.KeepAlive(kept);
    // A failed load must leave the present scene standing, so "Lost" is still there.
    CHECK_THROWS_AS(scene.Load("none"), DataError);
    CHECK(lost);

    scene.Load("yard");
    CHECK(kept);
    CHECK_FALSE(lost);
    // The gate is the first root and "LastRoot" the second, so this holds only if the whole tree
    // stands before the first `Awake`.
    CHECK(scene.Get<TestGate>()->sawLastRoot);
    scene.Unload("yard");
    // Only "Kept" is left.
    CHECK(scene.Top().ChildCount() == 1);
}

TEST_CASE("a scene may name a folder for its saves, which cannot lie outside the player's") {
    HeadlessGame game;
    game.Data("scenes/apart.json", R"({ "SaveFolder": { "name": "../up" }, "children": [] })");
    // Points and slashes are written as %2E and %2F, so "../up" becomes one plain folder name and
    // cannot climb.
    CHECK(SaveFolder::Of("apart", "saves") == "saves/%2E%2E%2Fup");
    CHECK(SaveFolder::Of("naval", "saves") == "saves/naval");
    CHECK(SaveFolder::Of("StartGame", "saves") == "saves");
    // "SaveFolder" in the scene file must also be accepted when the scene is really loaded.
    CHECK_NOTHROW(The<Scene>().Load("apart"));
}

TEST_CASE("the data check finds nothing in the game's data but what is laid over it") {
    HeadlessGame game;
    // Reading ends at the broken base, so neither the scene nor its path to a missing "Roof" may
    // add a fault.
    game.Data("scenes/user.json", R"({ "children": [ { "from": "Broken", "set": { "Roof.scale": 2 } } ] })");
    game.Data("templates/Broken.json", R"({ "colour": 1 })");
    game.Data("stray.txt", "");
    const auto faults = CheckData();
    INFO(fmt::format("{}", fmt::join(faults, "\n")));
    // Stops here if the count is wrong, since the lines below index into the list.
    REQUIRE(faults.size() == 2);
    CHECK(faults[0].starts_with("data/templates/Broken.json:1:"));
    CHECK(faults[1] == "data/stray.txt: nothing reads this file");
}
