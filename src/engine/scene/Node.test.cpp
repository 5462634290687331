/*
 * Plays small node trees in a headless game and checks callback order, searches, sibling order,
 * places and messages. A Diarist notes each callback as "node.callback " in the shared Diary,
 * which then calls its reaction, so that a test can act from inside a callback. Family sets up b
 * below a, each with a Diarist. Take empties the text, so a check sees only what was noted since
 * the one before.
 */
#include "testing/HeadlessGame.h"
#include "testing/Near.h"

namespace {

struct Diary {
    std::string text;
    // Does nothing by default, since calling an empty std::function would throw.
    std::function<void(const std::string&)> react = [](const auto&) {};

    std::string Take() { return std::exchange(text, ""); }
};

struct IMarked {
    virtual ~IMarked() = default;
};

struct Diarist : Component, IMarked {
    void Note(const char* what) {
        const auto entry = GetNode().name + "." + what;
        // Written before the reaction runs, so entries that the reaction causes come after this
        // one.
        The<Diary>().text += entry + " ";
        The<Diary>().react(entry);
    }
    void Awake() override { Note("awake"); }
    void OnEnable() override { Note("on"); }
    void Start() override { Note("start"); }
    void Update() override { Note("update"); }
    void LateUpdate() override { Note("late"); }
    void OnDisable() override { Note("off"); }
    void OnDestroy() override { Note("destroy"); }
};

struct Family : HeadlessGame {
    Diary& diary = The<Diary>();
    Ref<Node> a = Node::Create("a");
    Ref<Node> b = Node::Create("b", a);

    Family() {
        // Switched off before the diarists are added; on an active node they would wake inside
        // Add.
        a->SetActive(false);
        a->Add<Diarist>();
        b->Add<Diarist>();
    }
    void When(std::string entry, std::function<void()> act) {
        diary.react = [=](const std::string& noted) { noted == entry ? act() : void(); };
    }
    // The reaction may refer to the ending test, so it is replaced before the base class is torn
    // down.
    ~Family() override { When("", {}); }
};

} // namespace

TEST_CASE_FIXTURE(Family, "a component's life, switched by an ancestor") {
    Frames();
    CHECK(diary.Take() == "");
    a->SetActive(true);
    CHECK(diary.Take() == "a.awake a.on b.awake b.on ");
    Frames();
    CHECK(diary.Take() == "a.start b.start a.update b.update a.late b.late ");
    a->SetActive(false);
    a->SetActive(true);
    a->Get<Diarist>()->SetEnabled(false);
    Frames();
    // Switching off and on brings no second start. Disabling a's diarist leaves the node active,
    // so b still updates.
    CHECK(diary.Take() == "a.off b.off a.on b.on a.off b.update b.late ");
    a->Destroy();
    // a's diarist is already disabled and has no second "off". What is left to disable goes before
    // the first destroy.
    CHECK(diary.Take() == "b.off a.destroy b.destroy ");
    CHECK_FALSE(b);
}

TEST_CASE_FIXTURE(Family, "callbacks may switch and destroy anything") {
    SUBCASE("itself off while waking") {
        When("a.awake", [&] { a->SetActive(false); });
        a->SetActive(true);
        Frames();
        // Neither a.on nor b.awake follows, because a is already off when its Awake returns.
        CHECK(diary.Take() == "a.awake ");
    }
    SUBCASE("the parent, from an update") {
        When("b.update", [&] { a->Destroy(); });
        a->SetActive(true);
        Frames(2);
        // The second frame must add nothing after the farewells.
        CHECK(diary.Take().ends_with("b.update a.off b.off a.destroy b.destroy "));
    }
    SUBCASE("the parent, while being destroyed") {
        When("b.destroy", [&] { a->Destroy(); });
        a->SetActive(true);
        b->Destroy();
        Frames();
        // b is already being destroyed when a's destruction reaches it, and gets no second
        // farewell.
        CHECK(diary.Take().ends_with("b.off b.destroy a.off a.destroy "));
    }
    SUBCASE("a child to safety") {
        When("a.destroy", [&] { b->SetParent({}); });
        a->SetActive(true);
        a->Destroy();
        Frames();
        CHECK(b->ActiveInHierarchy());
    }
    SUBCASE("and throw, which ends one call") {
        // Using the empty Ref throws out of a's Update; b's update and a's own LateUpdate still
        // run.
        When("a.update", [] { Ref<Node>()->Destroy(); });
        a->SetActive(true);
        Frames();
        CHECK(diary.Take().ends_with("a.update b.update a.late b.late "));
        CHECK(TakeErrors("Diarist on a") == 1);
    }
}

TEST_CASE_FIXTURE(Family,
                  "searches go depth first, count interfaces, and leave out what is off or destroyed") {
    // Both have the same name; the deep one comes first because b, its parent, was a child of a
    // before the shallow one.
    const auto deep = Node::Create("x", b), shallow = Node::Create("x", a);
    CHECK_FALSE(The<Scene>().Find("x"));
    a->SetActive(true);
    CHECK(The<Scene>().Find("x") == deep);
    b->SetActive(false);
    CHECK(The<Scene>().Find("x") == shallow);
    CHECK(a->FindBelow("x", Among::All) == deep);
    CHECK(shallow->Find("../b/x") == deep);
    CHECK(a->GetAllInChildren<IMarked>().size() == 1);
    // Looking upwards finds b although it is switched off.
    CHECK(deep->GetInParents<IMarked>() == b->Get<Diarist>());

    b->Get<Diarist>()->Destroy();
    CHECK_FALSE(b->Get<IMarked>());
    for (Node& child : a->Children())
        child.Destroy();
    CHECK(a->ChildCount() == 0);
}

TEST_CASE_FIXTURE(Family, "sibling indexes count the living, and past the end means last") {
    const auto c = Node::Create("c", a), d = Node::Create("d", a), e = Node::Create("e", a);
    b->Destroy();
    // From c, d, e this gives d, e, c; then e goes first for e, d, c, and c to index 1 for e, c,
    // d.
    c->SetSiblingIndex(1000);
    CHECK(c->SiblingIndex() == 2);
    e->SetAsFirstSibling();
    c->SetSiblingIndex(1);
    CHECK(a->Descendants() == std::vector{e, c, d});
}

TEST_CASE_FIXTURE(Family, "a walk misses no child when they are taken away") {
    const auto heir = Node::Create("heir");
    for (const auto* name : {"c", "d", "e"})
        Node::Create(name, a);
    // Each move takes the child out of the list being walked, and the next one slides into its
    // index.
    for (Node& child : a->Children())
        child.SetParent(heir);
    CHECK(heir->ChildCount() == 4);
}

TEST_CASE_FIXTURE(Family, "a new parent keeps the world place or the local one") {
    a->SetLocalPosition({1, 0, 0});
    a->SetLocalRotation(Math::Euler({0, 90, 0}));
    a->SetLocalScale(Vec3(2));
    b->SetLocalPosition({0, 0, 1});
    // The scale makes (0, 0, 1) into (0, 0, 2), the turn makes that (2, 0, 0), and a's place adds
    // 1.
    CHECK(b->Position() == Near({3, 0, 0}));

    b->SetParent({});
    CHECK(b->LocalPosition() == Near({3, 0, 0}));
    CHECK(b->Forward() == Near(Math::right));
    CHECK(b->LocalScale() == Near(Vec3(2)));
    b->SetParent(a, Keep::Local);
    // Now (3, 0, 0) is the local place: scaled to (6, 0, 0), turned to (0, 0, -6), moved by 1
    // along x.
    CHECK(b->Position() == Near({1, 0, -6}));
    b->SetPosition({5, 5, 5});
    CHECK(b->Position() == Near({5, 5, 5}));
    // b is below a here, so this would close a circle.
    CHECK_THROWS(a->SetParent(b));
}

TEST_CASE_FIXTURE(Family, "a message reaches who answers it, and a delayed destroy comes in time") {
    a->SetActive(true);
    int got = 0;
    a->Get<Diarist>()->Answer("Config", [&](const std::any& value) { got = std::any_cast<int>(value); });
    a->SendMessage("Unheard");
    a->SendMessage("Config", 4);
    CHECK(got == 4);

    a->DestroyIn(1);
    // Sixty frames make up the second: b is there after 59 and gone after one more.
    Frames(59);
    CHECK(b);
    Frames();
    CHECK_FALSE(b);
}
