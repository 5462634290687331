/*
 * Tests the engine as a whole, with chance as the driver. In the first case `Imp` components
 * change the scene from inside their own callbacks, while each callback compares itself with the
 * ones before it; what they find gathers in one shared `Books`, which the test reads after
 * clearing the scene. The second case plays the same scene with and without drawing and compares
 * what is left behind. Both rest on a seeded `Random`, so a run can be repeated.
 */
#include "engine/Devices.h"
#include "engine/Display.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/core/Random.h"
#include "engine/input/PointerTargets.h"
#include "engine/physics/Colliders.h"
#include "engine/physics/Physics.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Scene.h"
#include "engine/time/Timer.h"
#include "engine/time/Waits.h"
#include "engine/tweens/Tween.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

namespace {

// One tally for all imps, reached through `The<Books>()`, so that it outlives the imps it counts.
struct Books {
    int awake = 0, destroyed = 0, brokenPromises = 0;
    // How many `Act` calls are meddling inside one another. A change to the scene may call back
    // into `Act` at once; from a depth of 4 on, further calls only check their turn, which ends
    // the recursion.
    int depth = 0;
    bool mischief = true;
};

/// Does something rash to the scene from every kind of callback, and notes each that comes out of turn.
class Imp : public Component, public PressTarget, public DragTarget, public HoverTarget, public ClipListener {
public:
    void Awake() override {
        ++books.awake;
        // `std::exchange` returns the old value, so a second `Awake` finds true and counts as a
        // broken promise.
        Act(!std::exchange(awoke, true));
    }
    // In turn only after `Awake` and while not yet on. Before `Awake` the exchange is skipped, and
    // `on` stays false.
    void OnEnable() override { Act(awoke && !std::exchange(on, true)); }
    void Start() override { Act(on); }
    // An update is out of turn when the imp is off or its node is inactive in the hierarchy, even
    // if that was brought about earlier in the same frame.
    void Update() override { Act(on && GetNode().ActiveInHierarchy()); }
    void LateUpdate() override { Update(); }
    void OnDisable() override { Act(std::exchange(on, false)); }
    void OnDestroy() override {
        ++books.destroyed;
        // An imp that was on must have had its `OnDisable` before this, which set `on` back to
        // false.
        Act(awoke && !on);
    }
    void CallEvent(const std::string&) override { Act(); }
    void OnPointerEnter(const PointerEvent&) override { Act(); }
    void OnPointerDown(const PointerEvent&) override { Act(); }
    void OnClick(const PointerEvent&) override { Act(); }
    void OnDrag(const PointerEvent&) override { Act(); }
    void OnEndDrag(const PointerEvent&) override { Act(); }

private:
    void Act(bool inTurn = true) {
        // Counted before the early return, so the order is still checked when mischief is off or
        // the depth is used up. A callback on an imp that has already ended counts too.
        books.brokenPromises += !inTurn || Ended();
        if (!books.mischief || books.depth > 3 || dice.Value() < 0.6f)
            return;
        auto nodes = The<Scene>().Top().Descendants(Among::All);
        const auto anyNode = [&] { return dice.Value() < 0.4f ? Ref<Node>(GetNode()) : dice.Pick(nodes); };
        ++books.depth;
        // Both nodes are drawn before the throw that chooses between acting now and planning for
        // later. They are held as `Ref`s while the scene changes under them.
        if (const auto first = anyNode(), second = anyNode(); dice.Value() < 0.6f)
            Meddle(*first, *second, nodes.size() < 40);
        else
            Plan(*first);
        --books.depth;
    }

    // Changes the scene at once. Choice 3 switches a node off, 4 and 5 switch it on; 6 and 7 move
    // it, unless the new parent lies within it, which would close a circle. In that case the
    // choice falls through to the last branch and spawns an imp instead. `hasRoom` stops copies
    // and spawns at 40 nodes, or the scene would grow without end.
    void Meddle(Node& node, Node& other, bool hasRoom) {
        const int choice = dice.Range(0, 12);
        if (choice == 0)
            node.Destroy();
        else if (choice == 1)
            Destroy();
        else if (choice == 2)
            SetEnabled(!Enabled());
        else if (choice < 6)
            node.SetActive(choice > 3);
        else if (choice < 8 && !other.IsWithin(node))
            node.SetParent(other);
        else if (choice == 8 && hasRoom)
            Instantiate(node, other);
        else if (hasRoom)
            Instantiate("Imp", other);
    }

    // Leaves something behind that acts later: a routine, a timer or a tween, each tied to this
    // imp. Their calls to `Act` count as broken promises if they still come once the imp has
    // ended. The last branch asks that an overlap query yields no empty collider.
    void Plan(Node& node) {
        const int choice = dice.Range(0, 6);
        if (choice == 0)
            Run(Haunt());
        else if (choice == 1)
            StopRoutines();
        else if (choice == 2)
            Timer::In(*this, 0.02, [this] { Act(); }, 2);
        else if (choice == 3)
            Tween::Sequence(*this).Append(Tween::Move(node, Math::one, 0.05f)).AppendCall([this] { Act(); });
        else if (choice == 4)
            Tween::KillAllOf(*this, true);
        else
            for (const auto& collider : The<Physics>().Overlap(node.Position(), 1e4f))
                books.brokenPromises += !collider;
    }

    Routine Haunt() {
        for (int turn = 0; turn < 3; ++turn) {
            co_await NextFrame();
            // Being resumed while the node is inactive counts as out of turn.
            Act(GetNode().ActiveInHierarchy());
        }
    }

    Books& books = The<Books>();
    Random& dice = The<Random>();
    bool awoke = false, on = false;
};

REGISTER_COMPONENT(Imp);

} // namespace

TEST_CASE("callbacks keep their order whatever they do to the scene") {
    for (uint64_t seed = 1; seed <= 60; ++seed) {
        // Names the seed when a check fails, so that the same run can be played again.
        CAPTURE(seed);
        HeadlessGame game(seed);
        // The clip switches the children off at 0.03 of every 0.05 seconds, so animation also
        // changes the scene while imps act.
        game.Data("clips/Imp.json", R"({ "clips": { "hop": { "loop": true, "length": 0.05, "events": ["done"],
                                         "tracks": { "*.active": [[0, true], [0.03, false]] } } } })");
        game.Data("templates/Imp.json", R"({ "size": 900, "Imp": {}, "Imp#2": {}, "BoxCollider": {},
                                             "ClipPlayer": { "clips": "Imp", "autoplay": true } })");
        for (int round = 0; round < 5; ++round) {
            game.Spawn("Imp", game.Build(R"({ "Canvas": {} })"));
            game.Click({540, 960});
            game.Drag({540, 960}, {300, 700}, 0.1);
        }
        auto& books = The<Books>();
        // Without this, farewells during `Clear` could spawn new imps, and the counts below might
        // not meet.
        books.mischief = false;
        The<Scene>().Clear();
        // One template brings two imps, so more than 2 shows that the run was not nearly empty.
        CHECK(books.awake > 2);
        CHECK(books.destroyed == books.awake);
        CHECK(books.brokenPromises == 0);
    }
}

TEST_CASE("drawing changes neither the numbers of nodes nor what chance gives") {
    // Returns the number of a node made last and the next bits of chance. A node made or a random
    // number drawn by the renderer would shift one of them.
    const auto outcome = [](bool drawn) {
        HeadlessGame game;
        if (drawn)
            ProvideWindow({.offScreen = true});
        The<Display>().size = {54, 96};
        game.Spawn("pictures/Battle");
        game.Spawn("upgrades/Page", game.Build(R"({ "Canvas": {} })"));
        game.Frames();
        if (drawn)
            The<Renderer>().Shot();
        game.Frames(5);
        return std::pair(Node::Create("Last")->Id(), The<Random>().Bits());
    };
    CHECK(outcome(true) == outcome(false));
}
