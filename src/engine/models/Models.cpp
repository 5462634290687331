/*
 * Reads the recipes of data/models in the constructor, and turns a recipe into meshes when its
 * name is first asked for. Building one model may come back into `Get` for a second, so an entry
 * is marked while it is under way, which stops circles. A fault in reading the files is kept
 * outside `Models` and thrown again by later constructions, while a fault in a recipe is reported
 * with its file and name.
 */
#include "engine/models/Models.h"

#include "engine/data/DataCheck.h"
#include "engine/data/DataFolder.h"
#include "engine/models/ModelBuilder.h"

namespace {

/// The tiles of the map reach this high.
constexpr float groundUnderHovering = .05f;
constexpr Color shadeUnderHovering = Color::Hex(0x1C3050);

/// Every field that names a model asks for all of them. Reading broken files again each time would take
/// minutes.
struct FirstFault {
    std::exception_ptr error;
};

const DataKind modelFiles("models/", [](const std::string& path) {
    for (const std::string& name : The<Models>().Names(path))
        The<Models>().Get(name);
});

} // namespace

ContactShadow Model::ContactAt(Mat4 placement, Color color) const {
    if (!hovers)
        return {placement, contact, color};
    // Column 3 holds the position, so the copy keeps its x, z, turn and scale, and just its height
    // is replaced.
    placement[3].y = groundUnderHovering;
    return {placement, contact, shadeUnderHovering.WithAlpha(color.a * .24f)};
}

Models::Models() {
    if (const auto& known = The<FirstFault>().error)
        std::rethrow_exception(known);
    const DataFolder& data = The<DataFolder>();
    try {
        for (const std::string& file : data.List("models")) {
            if (!file.ends_with(".json") || file == "models/palette.json")
                continue;
            for (auto& [name, recipe] : data.Read<std::map<std::string, ModelRecipe>>(file))
                if (const auto [entry, isNew] = recipes.try_emplace(name, Entry{file, std::move(recipe)});
                    !isNew)
                    throw DataError(fmt::format("data/{}: the model \"{}\" is in {} too", file, name,
                                                entry->second.file));
        }
    } catch (...) {
        The<FirstFault>().error = std::current_exception();
        throw;
    }
}

const Model& Models::Get(const std::string& name) {
    const auto found = recipes.find(name);
    if (found == recipes.end())
        throw ModelError(fmt::format("there is no model \"{}\"", name));
    Entry& entry = found->second;
    if (entry.model)
        return *entry.model;
    // The flag is found set only while this same model is being built further up the call stack:
    // success returns above, and failure clears the flag.
    if (std::exchange(entry.building, true))
        throw ModelError(fmt::format("\"{}\" is built from itself", name));
    try {
        entry.model = Build(name, entry.recipe);
    } catch (const ModelError& error) {
        // Without this, a second request would report a circle in place of the real fault.
        entry.building = false;
        throw ModelError(fmt::format("data/{}: {}: {}", entry.file, name, error.what()));
    } catch (...) { // such as a fault in the palette
        entry.building = false;
        throw;
    }
    return *entry.model;
}

void Models::BuildAll() {
    for (const std::string& name : Names())
        Get(name);
}

std::vector<std::string> Models::Names(const std::string& file) const {
    std::vector<std::string> names;
    for (const auto& [name, entry] : recipes)
        if (file.empty() || entry.file == file)
            names.push_back(name);
    return names;
}

std::unique_ptr<Model> Models::Build(const std::string& name, const ModelRecipe& recipe) {
    auto model = std::make_unique<Model>();
    model->mesh = ModelBuilder(*this, name, recipe, false).Build(model->dyes);
    if (recipe.crowd)
        model->coarse = ModelBuilder(*this, name, recipe, true).Build(model->dyes);
    model->contact = recipe.contact * ModelBuilder::unit;
    model->hovers = recipe.hovers;
    model->castsShadow = recipe.shadow != "none";
    // The pointer holds as long as this `Models` does, since an entry keeps its model behind a
    // `unique_ptr`. A model that names itself here is refused by `Get` as a circle.
    if (model->castsShadow && !recipe.shadow.empty())
        model->standIn = &Get(recipe.shadow).mesh;
    return model;
}
