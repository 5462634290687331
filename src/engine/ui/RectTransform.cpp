/*
 * Works out rectangles only when somebody asks. Changes drop the cached wishes and mark rectangles
 * as stale, upwards as far as they can matter. A question then runs through Settle, which brings
 * the ancestors up to date from the root down before the node itself is placed. Wishes come from
 * below, from graphics, a layout group or the children, while room comes from above. A placement
 * sets the node's home and leaves its offset alone.
 */
#include "engine/ui/RectTransform.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/layout/LayoutGroup.h"

REGISTER_COMPONENT(RectTransform);
NODE_KEYS(RectTransform);

namespace {

template <class Call> void EachGraphic(const Node& node, Call call) {
    for (auto* component : node.Components())
        if (auto* graphic = As<Graphic>(component))
            call(*graphic);
}

} // namespace

void RectTransform::Fields(FieldVisitor& v) {
    // The offset is written back below in any case, so `pos` must first hold the current one.
    if (v.reading)
        pos = AnchoredPosition();
    v.All("at, pos, size, min, max, pivot, margin, grow, alone", at, pos, size, min, max, pivot, margin, grow,
          alone);
    if (!v.reading)
        return;
    SetAnchoredPosition(pos);
    OnSettingsChanged();
}

RectTransform& RectTransform::Of(Node& node) {
    // The cast relies on the arranger of an interface node being a RectTransform.
    return node.GetArranger() ? static_cast<RectTransform&>(*node.GetArranger()) : *node.Add<RectTransform>();
}

RectTransform* RectTransform::Parent() const {
    const auto parent = GetNode().Parent();
    return parent ? static_cast<RectTransform*>(parent->GetArranger()) : nullptr;
}

void RectTransform::SetAnchoredPosition(Vec2 position) {
    GetNode().SetOffset({position, GetNode().Offset().z});
}

Rect RectTransform::Area() {
    Settle();
    return area;
}

Rect RectTransform::ToScreen(const Rect& local) const {
    const auto box = Bounds::Between({local.min, 0}, {local.max, 0}).Transformed(GetNode().LocalToWorld());
    return {box.Min(), box.Max()};
}

bool RectTransform::Contains(Vec2 screenPoint) {
    // At a scale of nothing, every point of the screen would fall on the origin.
    const Vec3 scale = GetNode().LossyScale();
    // The point is tested in the node's own units, so a turned rectangle is hit by its true shape
    // and not by the box that ToScreen gives.
    return scale.x != 0 && scale.y != 0 && Area().Contains(ToLocal(screenPoint));
}

LayoutGroup* RectTransform::Group() const {
    auto* group = GetNode().Get<LayoutGroup>().Get();
    return group && group->Enabled() ? group : nullptr;
}

bool RectTransform::StandsInLine() const {
    return at == Anchor::None && Parent() && Parent()->Group();
}

void RectTransform::OnContentChanged() {
    widths.reset();
    measured.reset();
    childrenStale = true;
    // With both sides given, content cannot change the size, so the news stops here. A size of
    // [500, 0] still depends on it for its height and passes it on.
    if (size.x > 0 && size.y > 0)
        return;
    stale = true;
    if (auto* parent = at == Anchor::None ? Parent() : nullptr)
        parent->OnContentChanged();
}

void RectTransform::OnSettingsChanged() {
    OnContentChanged();
    stale = true;
    // The parent is told even if the node has an anchor: it may just have got it, and then the
    // parent's row has lost a member.
    if (auto* parent = Parent())
        parent->OnContentChanged();
}

void RectTransform::Settle() {
    auto* parent = Parent();
    if (!parent)
        return SettleAsRoot();
    // The order matters: the parent needs its final area before it arranges, and its group may
    // place this node, which clears `stale` and makes HangIn needless.
    parent->Settle();
    if (parent->childrenStale)
        parent->ArrangeChildren();
    if (stale)
        HangIn(parent->area);
}

void RectTransform::SettleAsRoot() {
    if (const auto canvas = GetNode().Get<Canvas>()) {
        if (const Vec3 scale(canvas->ScaleFactor()); scale != GetNode().LocalScale())
            GetNode().SetLocalScale(scale);
        const Rect page = canvas->PageOnScreen();
        const Vec2 units = page.Size() / canvas->ScaleFactor();
        // The place mixes pixels and units so that Place finds the pivot in pixels. For a page
        // from 370 to 910 at a scale of 0.5 with its pivot in the middle, x starts at 640 - 540 =
        // 100 and is 1080 wide, which puts the home at 640.
        Place(Rect::At(page.PointAt(Pivot()) - units * Pivot(), units));
    } else if (stale) {
        HangIn({});
    }
}

void RectTransform::ArrangeChildren() {
    childrenStale = false;
    // What the group does not place stays stale and hangs itself when it is next asked.
    for (Node& child : GetNode().Children())
        Of(child).stale = true;
    if (auto* group = Group())
        group->Arrange(area);
}

void RectTransform::HangIn(const Rect& parentArea) {
    const Rect room = parentArea.Shrunk(margin), shares = SharesOf(at);
    const bool hangs = at != Anchor::None;

    Vec2 taken;
    // A stretched side ignores `size` and takes the room within `min` and `max`. A hanging one may
    // grow beyond its parent, but one without an anchor is held to the room.
    if (shares.Size().x > 0)
        taken.x = Bounded(room.Size().x, 0);
    else
        taken.x = hangs || room.Size().x <= 0 ? WishedWidth() : WidthWithin(room.Size().x, false);
    // The height can depend on the width, as with wrapped text, so the width has to be settled
    // first.
    taken.y = shares.Size().y > 0 ? 0 : HeightFor(taken.x);
    if (shares.Size().y > 0 || (!hangs && taken.y <= 0))
        taken.y = Bounded(room.Size().y, 1);

    // Along a stretched axis the pivot says only what it turns about, not where it lies.
    const Vec2 onAnchor = glm::mix(Pivot(), Vec2(0.5f), hangs ? shares.Size() : Vec2(1));
    // A stretched side is centred in its room: if `max` holds it to 800 of 1080, it starts at 540
    // - 400 = 140.
    Place(Rect::At(room.PointAt(shares.Center()) - taken * onAnchor, taken));
}

void RectTransform::Place(const Rect& place) {
    const Rect next = Rect::At(-place.Size() * Pivot(), place.Size());
    // Children count from the pivot, so a move at the same size leaves them valid. An earlier mark
    // must survive, hence the `|=`.
    childrenStale |= std::exchange(area, next) != next;
    stale = false;
    SetHome(place.PointAt(Pivot()));
}

float RectTransform::Bounded(float length, int axis) const {
    // A `max` of 0 sets no limit, and `min` wins where the two conflict.
    return std::max(min[axis], max[axis] > 0 ? std::min(length, max[axis]) : length);
}

float RectTransform::WidthWithin(float room, bool stretched) {
    if (size.x > 0)
        return size.x;
    // The wished width already includes `min`, so an empty rectangle with a `min` of 200 does not
    // fill the room unless it is stretched.
    const bool fills = (stretched && !alone) || WishedWidth() <= 0;
    return Bounded(fills ? room : std::min(room, WishedWidth()), 0);
}

const RectTransform::Wishes& RectTransform::Widths() {
    if (!widths) {
        const Wishes content = size.x > 0 ? Wishes() : ContentWidths();
        widths = size.x > 0 ? Wishes{size.x, size.x}
                            : Wishes{Bounded(content.wished, 0), Bounded(content.least, 0)};
    }
    return *widths;
}

float RectTransform::HeightFor(float width) {
    if (size.y > 0)
        return size.y;
    // Only the last width is remembered, so asking for two widths in turn measures each time.
    if (!measured || measured->x != width)
        measured = Vec2(width, Bounded(ContentHeight(width), 1));
    return measured->y;
}

RectTransform::Wishes RectTransform::ContentWidths() {
    Wishes content;
    const auto include = [&](auto& part) {
        content = {std::max(content.wished, part.WishedWidth()), std::max(content.least, part.LeastWidth())};
    };
    EachGraphic(GetNode(), include);
    // A group adds up its members itself. Without one the children lie over each other, and the
    // largest counts.
    if (auto* group = Group())
        include(*group);
    else
        for (auto* child : LayoutGroup::MembersOf(GetNode()))
            include(*child);
    return content;
}

float RectTransform::ContentHeight(float width) {
    float height = 0;
    EachGraphic(GetNode(), [&](Graphic& graphic) { height = std::max(height, graphic.HeightFor(width)); });
    if (auto* group = Group())
        return std::max(height, group->HeightFor(width));
    // A child is measured at the width that it would take: a Prose of 500 with a `max` of 200
    // needs 120 in a parent of 400, not 80.
    for (auto* child : LayoutGroup::MembersOf(GetNode()))
        height = std::max(height, child->HeightFor(child->WidthWithin(width, false)));
    return height;
}
