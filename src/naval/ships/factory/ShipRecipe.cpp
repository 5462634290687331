/*
 * Binds each kind of ship to its template, its record and its class in one constant table, so that
 * callers can read, check and build a kind without knowing its class. `RecipeOf` writes an entry
 * out of member pointers and small functions. `make` tests nothing itself, so a model has to pass
 * `LackOf` before it.
 */
#include "naval/ships/factory/ShipRecipe.h"

#include "engine/physics/Collider.h"
#include "naval/ships/kinds/BombBoats.h"
#include "naval/ships/kinds/Gunships.h"
#include "naval/ships/kinds/LandingShips.h"
#include "naval/ships/kinds/ShipBoarding.h"
#include "naval/ships/kinds/ShipLinkor.h"
#include "naval/ships/kinds/ShipRemtokSmall.h"
#include "naval/ships/views/EngineSteamRender.h"
#include "naval/ships/views/RepairRender.h"
#include "naval/ships/views/ShipRender.h"

namespace Tessaron {

namespace {

using All = SourceShipsData;

// `record` and `setup` are template arguments because the lambdas below may capture nothing: only
// then do they turn into the plain function pointers of the recipe.
template <class Class, auto record, auto setup = &BaseShip::SetupBaseShipCompoenent>
constexpr ShipRecipe RecipeOf(const char* kind, Ref<Node> All::* prefab, bool isSold = true) {
    return {kind,
            prefab,
            [](const All& all) -> const BaseShipData& { return all.*record; },
            [](All& all, const Json& numbers, FieldReader& reader) {
                using Record = std::remove_reference_t<decltype(all.*record)>;
                ReadField("numbers", &(all.*record), fieldTypeOf<Record>, numbers, reader);
            },
            [](const All& all) -> const CapturerColonyData* {
                // Decided while compiling, for each record type: one without `capturerData` gives
                // null, where a plain access would not compile.
                if constexpr (requires { (all.*record).capturerData; })
                    return &(all.*record).capturerData;
                return nullptr;
            },
            [](const char* name, const Ref<Node>& model, const All& all, Side side) -> Owned<BaseShip> {
                auto ship = Make<Class>(name, model, all.*record, side);
                // Runs on the finished object, so a class can name a setup of its own in place of
                // the one of `BaseShip`.
                std::invoke(setup, *ship, side);
                return ship;
            },
            isSold};
}

// The places matter: `SourceShips` makes a pool for each entry and finds it by the index of the
// recipe. The boarding ship alone names its own setup, and the aerocarrier alone is not sold.
constexpr std::array recipes{
    RecipeOf<Ship, &All::shun>(ShipKind::shun, &All::shunPrefab),
    RecipeOf<ShipKamikaze, &All::kamikaze>(ShipKind::kamikaze, &All::kamikazePrefab),
    RecipeOf<Ship, &All::frig>(ShipKind::frig, &All::frigPrefab),
    RecipeOf<ShipRemtokSmall, &All::remtoksmall>(ShipKind::remtoksmall, &All::remtoksmallPrefab),
    RecipeOf<ShipPyro, &All::pyro>(ShipKind::pyro, &All::pyroPrefab),
    RecipeOf<ShipOccupation, &All::occupation>(ShipKind::occupier, &All::occupationPrefab),
    RecipeOf<ShipLinkor, &All::linkor>(ShipKind::linkor, &All::linkorPrefab),
    RecipeOf<ShipBoarding, &All::boardingship, &ShipBoarding::SetupBoarding>(ShipKind::boarding,
                                                                             &All::boardingshipPrefab),
    RecipeOf<ShipMortar, &All::mortar>(ShipKind::mortar, &All::mortarPrefab),
    RecipeOf<ShipIronclad, &All::ironclad>(ShipKind::ironclad, &All::ironcladPrefab),
    RecipeOf<ShipCorvette, &All::corvette>(ShipKind::corvette, &All::corvettePrefab),
    RecipeOf<ShipRam, &All::ram>(ShipKind::ram, &All::ramPrefab),
    RecipeOf<ShipAerocarrier, &All::aerocarrier>(ShipKind::aerocarrier, &All::aerocarrierPrefab, false),
};

} // namespace

std::span<const ShipRecipe> ShipRecipe::All() {
    return recipes;
}

const ShipRecipe* ShipRecipe::Find(std::string_view kind) {
    // `kind` is a view, so this compares the text and not the pointers; upper and lower case
    // differ.
    const auto* found =
        std::ranges::find_if(recipes, [&](const auto& recipe) { return recipe.kind == kind; });
    return found == recipes.end() ? nullptr : found;
}

std::string ShipRecipe::LackOf(const Node& model, const SourceShipsData& data) const {
    // The tests end at the first lack, so a model with several of them names one at a time. The
    // view makes the comparisons with `ShipKind` below go by text.
    const std::string_view name = kind;
    if (!model.Get<ShipRenderSettings>())
        return "ShipRenderSettings";
    if (!model.GetInChildren<EngineSteamRenderSettings>())
        return "EngineSteamRenderSettings";
    // A missing hull and a hull without a collider are reported alike, by the name of the hull.
    if (const auto hull = model.Find(ShipRender::hullName); !hull || !hull->Get<Collider>())
        return ShipRender::hullName;
    // The tower's name comes from the mortar's record, so the same model can pass with one set of
    // data and fail with another.
    if (const auto& tower = data.mortar.cannonData.nameTowerObject;
        name == ShipKind::mortar && !model.FindBelow(tower))
        return "tower \"" + tower + '"';
    if (const auto beams = model.Get<RepairRenderSettings>();
        name == ShipKind::remtoksmall && !(beams && beams->line))
        return "RepairRenderSettings";
    return {};
}

} // namespace Tessaron
