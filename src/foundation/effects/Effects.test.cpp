/*
 * Checks compound effects, the pooled single ones and the effects of impacts in a headless game
 * where time is advanced by hand. `Show` builds one compound from a piece of JSON and counts its
 * releases; `Target` strikes freshly built nodes and counts the effects that come of it. Several
 * cases look just before and just after a life time or a delay ends, so their numbers belong to
 * the settings written beside them.
 */
#include "engine/effects/ParticleSystem.h"
#include "foundation/effects/EffectCompoundSettings.h"
#include "foundation/effects/EmmitEffectImpact.h"
#include "foundation/impact/ReceiveImpact.h"
#include "foundation/spare/effects/EffectManager.h"
#include "foundation/spare/effects/SingleEffect.h"
#include "platform/audio/RecordingAudio.h"
#include "testing/HeadlessGame.h"
#include "testing/Near.h"

namespace {

struct Show : HeadlessGame {
    Ref<Node> root, lamp;
    Owned<IEffect> effect;
    int releases = 0;

    explicit Show(const std::string& fields) {
        Data("clips/Test.json", R"({"parameters": {"Kind": 0}, "clips": {"Idle": {}, "Start": {}, "Stop": {},
            "wave": {"length": 9}, "over": {"length": 9, "layer": 1}}})");
        Data("templates/Flag.json", R"({"ParticleSystem": {"rate": 10, "loop": true, "life": 2}})");
        // `fields` is the inside of the settings object; what it leaves out keeps its default,
        // such as a life time of 1.
        root = Build(R"({"EffectCompoundSettings": {)" + fields + R"(}, "ClipPlayer": {"clips": "Test"},
            "Animator": {"clips": "Test"}, "children": [{"name": "Lamp", "position": [1, 2, 3]}]})");
        lamp = root->Find("Lamp");
        // Made without a root of its own, so the scene still owns `root` and letting go of the
        // effect leaves it there.
        effect = root->Get<EffectCompoundSettings>()->CreateEffect();
        effect->onReleased.Add(*this, [this](IEffect&) { ++releases; });
    }
};

struct Target : HeadlessGame {
    void Hit(const std::string& striking, const std::string& surface, Vec3 at = {}) {
        const auto node = Build(R"({"ReceiveImpact": {}, "EmmitEffectImpact": {},
            "MaterialObject": {"nameSurface": ")" +
                                surface + "\"}}");
        // Lets `Start` run, which is where the emitter begins to listen; a hit raised sooner would
        // reach nobody.
        Frames();
        ImpactData hit{.materialObject1 = striking, .pointWorldCollision = at};
        node->Get<ReceiveImpact>()->onImpact.Raise(hit);
    }
    // Each impact effect sits on a copied node with its own settings, so counting the settings
    // counts the effects.
    static auto Made() { return The<Scene>().GetAll<EffectCompoundSettings>(); }
};

} // namespace

TEST_CASE("a compound plays all its parts and is released after its life time, again and again") {
    Show show(R"("simpleData": [{"anchor": "Lamp"}], "audioData": [{"nameItemSound": "click"}],
        "animsData": [{"animation": ".", "nameAnimation": "wave"}],
        "animatorData": [{"animator": ".", "parameters": [{"name": "Kind", "arg": 3}]}])");
    const auto animator = show.root->Get<Animator>();
    const auto player = show.root->Get<ClipPlayer>();
    for (int run = 1; run <= 2; ++run) {
        CHECK_FALSE((show.lamp->ActiveSelf() || player->IsPlaying() || show.effect->IsPlaying()));
        show.effect->Execute();
        // The life time is the default 1, so 0.95 is just before its end and the next 0.05 reaches
        // it.
        show.Seconds(0.95);
        CHECK((show.lamp->ActiveSelf() && player->IsPlaying("wave") && show.effect->IsPlaying()));
        CHECK((animator->StateName() == "Start" && animator->GetInteger("Kind") == 3));
        CHECK(The<RecordingAudio>().Count("click") == run);
        show.Seconds(0.05);
        CHECK(show.releases == run);
        CHECK(animator->StateName() == "Stop");
    }
}

TEST_CASE("a compound without a life time plays on, and stopping tells nobody") {
    Show show(R"("lifeTime": 0, "simpleData": [{"name": "lamp", "anchor": "Lamp"}])");
    show.effect->Execute("other");
    CHECK_FALSE(show.effect->IsPlaying());
    show.effect->Execute("lamp");
    show.Seconds(30);
    CHECK(show.effect->IsPlaying());
    show.effect->Stop();
    CHECK((show.releases == 0 && !show.lamp->ActiveSelf()));
}

TEST_CASE("a part waits for its delay in every run, and then plays in its standalone form") {
    Show show(
        R"("lifeTime": 0, "animsData": [{"animation": ".", "nameAnimation": "wave", "delay": 0.5, "lifeTime": 2}])");
    const auto player = show.root->Get<ClipPlayer>();
    // Lies on layer 1 and lasts 9 seconds, so it outlives both runs of 2.5 and shows that the wave
    // leaves it alone.
    player->Play("over");
    for (int run = 0; run < 2; ++run) {
        show.effect->Execute(Math::one, Math::noTurn);
        // The delay is 0.5 and the part's life time 2, counted from the end of the delay: silent
        // at 0.45, playing at 2.45, over at 2.5.
        show.Seconds(0.45);
        CHECK_FALSE(player->IsPlaying("wave"));
        show.Seconds(2);
        CHECK((player->IsPlaying("wave") && player->IsPlaying("over")));
        show.Seconds(0.05);
        CHECK_FALSE(player->IsPlaying("wave"));
    }
}

TEST_CASE(
    "particles from a template play at their anchor, finish after the release, and go with their effect") {
    Show show(R"("particleData": [{"objectTemplate": "@Flag", "anchor": "Lamp"}])");
    show.effect->Execute();
    // Past the release at 1 but within the particle life of 2: those sent out last fly on until
    // about 3, while no new ones come.
    show.Seconds(1.5);
    const auto system = show.lamp->GetInChildren<ParticleSystem>();
    CHECK(system->GetNode().Position() == Near({1, 2, 3}));
    CHECK((system->IsPlaying() && !system->IsEmitting()));
    // Takes the particle node, which the effect put up, but not `root`, which it found in the
    // scene.
    show.effect.reset();
    show.Frames();
    CHECK((!system && show.root));
}

TEST_CASE("a fire whose house is switched off and on burns again only if it was burning") {
    HeadlessGame game;
    const auto house = game.Spawn("effects/Fire");
    const auto fire = house->Get<EffectCompoundSettings>()->CreateEffect();
    for (const bool burning : {true, false}) {
        burning ? fire->Execute() : fire->Stop();
        house->SetActive(false);
        house->SetActive(true);
        CHECK(house->GetInChildren<ParticleSystem>()->IsEmitting() == burning);
    }
}

TEST_CASE("a one-time compound takes its nodes with it") {
    Show show(R"("usedOnceTime": true, "simpleData": [{"objectTemplate": "@Flag", "usedOnceTime": true}])");
    // The copy of the template is made by the execution, not together with the effect.
    CHECK_FALSE(The<Scene>().Get<ParticleSystem>(Among::All));
    show.effect->Execute({4, 0, 0}, Math::noTurn);
    const auto flag = The<Scene>().Find("Flag(Clone)");
    CHECK(flag->Position() == Near({4, 0, 0}));
    show.Seconds(1);
    CHECK((!flag && !show.root && show.releases == 1));
    // The settings went with the root, so this second release returns at once and raises nothing.
    show.effect->Release();
    CHECK(show.releases == 1);
}

TEST_CASE("an attached effect is released with its last parent") {
    Show show(R"("lifeTime": 0)");
    const auto first = Node::Create("First"), second = Node::Create("Second");
    show.effect->Attach(first);
    show.effect->Attach(second);
    // The effect has moved on to `second`, so the end of its former parent means nothing to it.
    first->Destroy();
    CHECK(show.releases == 0);
    SUBCASE("when that is destroyed") {
        second->Destroy();
    }
    SUBCASE("when another compound on it is destroyed") {
        const auto other = show.Spawn("effects/Fire")->Get<EffectCompoundSettings>()->CreateEffect();
        // Both effects now hang on `second`; destroying one tells the parent's notificator, which
        // releases the other.
        other->Attach(second);
        other->Destroy();
    }
    CHECK(show.releases == 1);
}

TEST_CASE("a single effect leaves its parent for a place, and cannot stand alone") {
    Show show("");
    SingleEffectSettings settings;
    settings.objectTemplate = The<Templates>().Get("Flag");
    const auto single = settings.CreateEffect();
    single->Execute(show.lamp);
    CHECK(single->Root()->Parent() == show.lamp);
    single->Execute(Math::one, Math::noTurn);
    CHECK_FALSE(single->Root()->Parent());
    show.Seconds(3);
    CHECK_FALSE(single->Root()->ActiveSelf());
    CHECK_THROWS(single->Execute());
}

TEST_CASE("the manager lends a hundred of a kind, and takes each back once") {
    Show show("");
    EffectSimpleSettings flag, twin;
    flag.name = twin.name = "flag";
    flag.objectTemplate = The<Templates>().Get("Flag");
    flag.useTargetAttach = true;
    EffectManager manager({&flag, &twin});
    CHECK(manager.FindPredefinedEffect("flag") == &flag);

    const auto first = manager.CreateEffect(flag);
    const auto idle = The<Scene>().Find("PoolEffects");
    CHECK(idle->ChildCount() == 15);
    // Counts from 1 because `first` is already lent: 1 + 99 makes 100, and the next request gets
    // null.
    for (int i = 1; i < 100; ++i)
        REQUIRE(manager.CreateEffect(flag));
    CHECK_FALSE(manager.CreateEffect(flag));

    first->Execute(show.lamp);
    show.lamp->Destroy();
    // The end of the lamp releases the effect, and this asks for the same again. It must be in the
    // pool just once: the first request below gets it back and the second gets null.
    manager.ReleaseEffect(first);
    CHECK(first->Root()->Parent() == idle);
    CHECK(manager.CreateEffect(flag) == first);
    CHECK_FALSE(manager.CreateEffect(flag));

    flag.dontUsedPooling = true;
    CHECK(manager.CreateEffect(flag));
}

TEST_CASE("an effect that nobody keeps takes itself away") {
    HeadlessGame game;
    const auto coins = PlayEffect("effects/Coins", {1, 0, 0});
    game.Seconds(0.5);
    CHECK(coins->GetInChildren<ParticleSystem>()->ParticleCount() > 0);
    CHECK(game.Until([&] { return !coins; }, 2));
}

TEST_CASE("no effect of the library is released while its particles still fly") {
    HeadlessGame game;
    for (const auto* name :
         {"Hit", "HitWood", "HitStone", "HitGround", "HitFlame", "Boulder", "Dust", "Spawn", "Puff",
          "Splinters", "Crumble", "Explosion", "Muzzle", "Splash", "Sparkle", "Confetti", "Coins"}) {
        CAPTURE(name);
        const auto node = game.Spawn(std::string("effects/") + name);
        const auto effect = node->Get<EffectCompoundSettings>()->CreateEffect();
        effect->Execute();
        // Stops exactly at the release, so a template whose particles live longer than its
        // `lifeTime` fails; lengthen one together with the other.
        game.Seconds(CompoundLifeTime(*effect).value());
        for (const auto& system : node->GetAllInChildren<ParticleSystem>())
            CHECK(system->ParticleCount() == 0);
    }
}

TEST_CASE("every pair of materials shows its hit") {
    Target target;
    for (const auto* striking : {"sword", "spear", "sword_horsemen", "arrow", "ballstone", "flame"})
        for (const auto* surface : {"body", "wood", "stone", "ground"})
            target.Hit(striking, surface);
    // No record names this material, so it adds nothing to the 6 x 4 = 24 pairs.
    target.Hit("feather", "wood");
    CHECK(target.Made().size() == 24);
}

TEST_CASE("hits share a limited number of effects") {
    Target target;
    for (int i = 0; i < 12; ++i)
        target.Hit("arrow", "wood");
    // The limit is 10 for the pair, so hits 11 and 12 show nothing while the first ten play.
    CHECK(target.Made().size() == 10);
    target.Seconds(2);
    // By now the ten have ended, so this hit takes a free one and moves it to its place.
    target.Hit("arrow", "wood", {5, 0, 0});
    CHECK(target.Made().size() == 10);

    SUBCASE("which go when the battle ends, the playing ones a little later") {
        EmmitEffectImpact::Destroy();
        // Nine were free and went at once; the one still playing is left to end by itself.
        REQUIRE(target.Made().size() == 1);
        CHECK(target.Made()[0]->GetNode().Position() == Near({5, 0, 0}));
        target.Seconds(2);
        CHECK(target.Made().empty());
    }
    SUBCASE("which are made anew after a change of scene") {
        The<Scene>().Clear();
        // The ten went with the scene, so this hit has to make a new one.
        target.Hit("arrow", "wood");
        CHECK(target.Made().size() == 1);
    }
}

TEST_CASE("an emitter of impacts names what it lacks") {
    HeadlessGame game;
    game.Build(R"({"EmmitEffectImpact": {}})");
    game.Build(R"({"EmmitEffectImpact": {}, "ReceiveImpact": {}})");
    game.Frames();
    // The first node lacks both, but the receiver is checked first and its absence ends `Start`;
    // hence one error of each kind.
    CHECK(TakeErrors("Component ReceiveImpact dont found!") == 1);
    CHECK(TakeErrors("Component MaterialObject dont found!") == 1);
}

TEST_CASE("a pause holds a compound's particles, sound and animator until it is resumed") {
    Show show(R"("lifeTime": 0, "particleData": [{"objectTemplate": "@Flag"}],
        "audioData": [{"nameItemSound": "ambientBaza"}], "animatorData": [{"animator": "."}])");
    const auto animator = show.root->Get<Animator>();
    const auto soundIsPaused = [] { return The<RecordingAudio>().All().at(0).mix.paused; };
    show.effect->Execute(show.lamp);
    show.Seconds(0.5);
    const auto particles = The<Scene>().GetAll<ParticleSystem>().at(0);
    const auto before = particles->ParticleCount();
    CHECK(animator->StateName() == "Start");

    show.effect->Pause();
    show.Seconds(0.5);
    // At a rate of 10, half a second of play would have added about 5.
    CHECK(particles->ParticleCount() == before);
    CHECK((soundIsPaused() && animator->speed == 0));

    show.effect->Resume();
    show.Seconds(0.5);
    CHECK(particles->ParticleCount() > before);
    CHECK((!soundIsPaused() && animator->speed == 1));
}
