/*
 * Sorts what one picture shows into lists by the way each thing must be drawn. Begin sets the
 * viewpoint and empties the lists, and has to come first, because the sight tests read that
 * viewpoint. The Add overloads run into each other, from model to mesh to style; the last one
 * drops what is out of view and files the rest as solid batches or single see-through entries.
 * Shadows, contacts and ribbons go to lists of their own.
 */
#include "engine/render/DrawList.h"

#include "engine/render/Material.h"

namespace {

/// A shadow falls into the picture from up to this many times its thing's size away.
constexpr float shadowReach = 3.5f;

// Hashes the bytes as they lie in memory, so of a pointer the address counts and not what it
// points to.
template <class T> uint64_t Print(const T& value) {
    return std::hash<std::string_view>()({reinterpret_cast<const char*>(&value), sizeof value});
}

} // namespace

DrawList::Instance DrawList::Instance::At(const Mat4& placement, const Tones& tones) {
    // glm keeps columns, so the transposed matrix yields rows. The fourth row is dropped, as it is
    // 0, 0, 0, 1 for a move, turn or scale. A move by 5 along x ends up in rows[0].w.
    const Mat4 rows = glm::transpose(placement);
    return {{rows[0], rows[1], rows[2]}, tones};
}

void DrawList::Batches::Add(const Style& style, const Instance& instance) {
    // One mesh may have several batches, one for each style. They are found by index, since `all`
    // may move its batches as it grows.
    for (auto [known, end] = byMesh.equal_range(style.mesh); known != end; ++known)
        if (all[known->second].style == style)
            return all[known->second].instances.push_back(instance);
    byMesh.emplace(style.mesh, all.size());
    all.push_back({style, {instance}});
}

void DrawList::Batches::Clear() {
    // A batch that got nothing since the last Clear goes, the others keep their memory. So a batch
    // stays for one picture without instances, and its mesh may be gone by then. Erasing shifts
    // the indexes, hence the new map.
    if (std::erase_if(all, [](const Batch& batch) { return batch.instances.empty(); })) {
        byMesh.clear();
        for (size_t i = 0; i < all.size(); ++i)
            byMesh.emplace(all[i].style.mesh, i);
    }
    for (Batch& batch : all)
        batch.instances.clear();
}

bool DrawList::IsEmpty() const {
    // Shadows alone do not count. Batches do, even without instances.
    return solid.all.empty() && seeThrough.empty() && contacts.empty() && ribbons.empty();
}

void DrawList::Begin(const Viewpoint& viewpoint) {
    view = viewpoint;
    for (Batches* batches : {&solid, &movingShadows, &stillShadows})
        batches->Clear();
    stillShadowsPrint = 0;
    crowd = 0;
    seeThrough.clear();
    contacts.clear();
    ribbons.clear();
}

bool DrawList::Sees(const Mesh& mesh, const Mat4& placement, float margin) const {
    // The longest of the three axes gives the scale, so the sphere holds the mesh however unevenly
    // it is stretched. With squared scales 1, 4 and 9 and squared extents 9, the radius is the
    // root of 81, 9. A mesh without extent is never seen.
    const float scale = std::max(
        {Math::SqrLength(placement[0]), Math::SqrLength(placement[1]), Math::SqrLength(placement[2])});
    const float radius = std::sqrt(scale * Math::SqrLength(mesh.bounds.extents));
    return radius > 0 && view->Sees(placement * Vec4(mesh.bounds.center, 1), radius * margin);
}

void DrawList::Add(const Model& model, const Mat4& placement, Tones tones, const Material* material) {
    // Counted ahead of the sight test, so a model that is then dropped counts too.
    crowd += model.coarse.has_value();
    tones.dyes = tones.dyes.Over(model.dyes);
    Add(coarse && model.coarse ? *model.coarse : model.mesh, placement, tones, material);
}

void DrawList::Add(const Mesh& mesh, const Mat4& placement, Tones tones, const Material* material,
                   Layer layer) {
    Style style{.mesh = &mesh, .layer = layer};
    if (!material)
        return Add(style, placement, tones);
    // The clamp keeps the product within a byte, and the half rounds it: 255 * .5 + .5 gives 128.
    tones.tint = Vec4(tones.tint) * glm::clamp(material->color.AsVec4(), 0.f, 1.f) + .5f;
    style.unlit = material->unlit;
    style.additive = material->additive;
    style.texture = material->ownTexture.get();
    if (!style.texture && !material->texture.empty())
        style.texture = &The<Textures>().Get(material->texture);
    // Without a texture these keep their defaults, so that they do not split a batch for nothing.
    if (style.texture) {
        style.uv = {material->tiling, material->offset};
        style.cutoff = material->cutoff;
    }
    Add(style, placement, tones, material->order);
}

void DrawList::Add(Style style, const Mat4& placement, const Tones& tones, int order) {
    if (tones.tint.a == 0 || !Sees(*style.mesh, placement, 1))
        return;
    // Mirrored, a mesh would show its inside.
    style.twoSided = style.twoSided || glm::determinant(glm::mat3(placement)) < 0;
    // A texture may have clear parts, so it counts as see-through even at full alpha.
    if (tones.tint.a < 255 || style.texture || style.additive)
        seeThrough.push_back({style, Instance::At(placement, tones), order, view->DepthOf(placement[3])});
    else
        solid.Add(style, Instance::At(placement, tones));
}

void DrawList::AddShadow(const Mesh& mesh, const Mat4& placement, bool still) {
    if (mesh.indices.empty())
        return;
    // Still shadows are kept from picture to picture, so they are taken in wherever the viewer
    // looks; dropping the unseen ones would change the print with each turn of the camera.
    if (still) {
        stillShadows.Add({&mesh}, Instance::At(placement));
        // A sum does not depend on the order of adding, and two equal casters do not cancel out as
        // they would with xor.
        stillShadowsPrint += Print(placement) ^ Print(mesh.bounds) ^ Print(&mesh);
    } else if (Sees(mesh, placement, shadowReach)) {
        movingShadows.Add({&mesh}, Instance::At(placement));
    }
}

void DrawList::AddContact(const ContactShadow& shadow) {
    const Vec4 x = shadow.placement[0] * shadow.radii.x, z = shadow.placement[2] * shadow.radii.y;
    const Contact contact{
        Vec3(shadow.placement[3]) + Math::up * contactHeight, {x.x, x.z, z.x, z.z}, Pack(shadow.color)};
    // The length over both axes reaches the corner of their rectangle: radii 3 and 4 give 5.
    if (view->Sees(contact.center, glm::length(contact.axes)))
        contacts.push_back(contact);
}

void DrawList::AddRibbon(std::span<const RibbonPoint> points) {
    std::array<RibbonVertex, 2> before{};
    for (size_t i = 0; i < points.size(); ++i) {
        const RibbonPoint& point = points[i];
        // From the neighbour before to the one after, so that bends are shared evenly; the first
        // and last point stand in for the neighbour they lack.
        const Vec3 along =
            points[std::min(i + 1, points.size() - 1)].position - points[i ? i - 1 : 0].position;
        const Vec3 across =
            Math::Normalized(glm::cross(along, point.position - view->position)) * point.width / 2.f;
        const std::array<RibbonVertex, 2> edge{
            {{point.position - across, Pack(point.color)}, {point.position + across, Pack(point.color)}}};
        // Two triangles join this edge to the one before. Four points give 18 vertices, a single
        // one none.
        if (i > 0)
            ribbons.insert(ribbons.end(), {before[0], before[1], edge[0], edge[0], before[1], edge[1]});
        before = edge;
    }
}
