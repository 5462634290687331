/*
 * Hands a baked layout to the draw list, fetching it again only when the name has changed.
 */
#include "engine/render/scenery/Scenery.h"

#include "engine/render/DrawList.h"
#include "engine/render/scenery/Layouts.h"
#include "engine/scene/Node.h"

COMPONENT(Scenery, layout)

void Scenery::Show(const SceneryLayout& made) {
    baked = std::make_shared<BakedLayout>(made);
}

void Scenery::Submit(DrawList& list) {
    // With no name on either side they are equal, so what Show made stays.
    if (bakedName != layout) {
        baked = layout.empty() ? nullptr : The<Layouts>().Get(layout);
        bakedName = layout;
    }
    if (!baked)
        return;
    const Mat4& placement = GetNode().LocalToWorld();
    list.Add(things.Of(baked->things, placement, list.View()), placement, {}, nullptr,
             DrawList::Layer::Scenery);
    list.Add(ground.Of(baked->ground, placement, list.View()), placement, {}, nullptr,
             DrawList::Layer::Ground);
    // The whole mesh, not the visible part, since things outside the picture can cast shadows into
    // it.
    list.AddShadow(baked->things, placement, true);
    for (const ContactShadow& contact : baked->contacts)
        list.AddContact({placement * contact.placement, contact.radii, contact.color});
}
