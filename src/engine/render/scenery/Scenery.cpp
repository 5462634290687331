#include "engine/render/scenery/Scenery.h"

#include "engine/render/DrawList.h"
#include "engine/render/scenery/Layouts.h"
#include "engine/scene/Node.h"

COMPONENT(Scenery, layout)

void Scenery::Submit(DrawList& list) {
    if (layout.empty())
        return;
    if (bakedName != layout) {
        baked = The<Layouts>().Get(layout);
        bakedName = layout;
    }
    const Mat4& placement = GetNode().LocalToWorld();
    list.Add(things.Of(baked->things, placement, list.View()), placement, {}, nullptr,
             DrawList::Layer::Scenery);
    list.Add(ground.Of(baked->ground, placement, list.View()), placement, {}, nullptr,
             DrawList::Layer::Ground);
    list.AddShadow(baked->shadows, placement, true);
    for (const ContactShadow& contact : baked->contacts)
        list.AddContact({placement * contact.placement, contact.radii, contact.color});
}
