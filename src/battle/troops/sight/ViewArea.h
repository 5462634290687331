#pragma once

#include "battle/UnitContracts.h"
#include "battle/troops/sight/ViewData.h"
#include "engine/physics/Collider.h"
#include "foundation/impact/PartObject.h"

/// Something that looks one way.
class IView {
public:
    virtual Vec3 Direction() const = 0;

protected:
    ~IView() = default;
};

/// Keeps a list of the parts that a unit or a gun sees.
class IViewArea : public IView, public ITransform {
public:
    /// As of the last look; any of them may have gone since.
    virtual PartList& PartObjects() = 0;
    /// Keeps looking for parts with these tags whose owner passes the filter, if any.
    virtual void Activate(const PartTags& parts, OwnerFilter onSpecialPass) = 0;
    /// The list stays as it is.
    virtual void Deactivate() = 0;

protected:
    ~IViewArea() = default;
};

/// What the shapes of view have in common: they look anew at a fixed interval, while their node is there.
class ViewArea : public Tracked, public IViewArea {
public:
    PartList& PartObjects() override { return seen; }
    void Activate(const PartTags& parts, OwnerFilter onSpecialPass) override;
    void Deactivate() override { looks.Cancel(); }
    Ref<Node> Transform() const override { return viewPoint; }
    Vec3 Direction() const override { return viewPoint ? viewPoint->Forward() : Math::zero; }

protected:
    ViewArea(Ref<Node> viewPoint, float interval) : viewPoint(std::move(viewPoint)), interval(interval) {}

    /// Fills the emptied list.
    virtual void Look() = 0;

    bool HasWantedTag(const Ref<PartObject>& part) const;
    bool Passes(const Tracked* owner) const { return !filter || (owner && filter(*owner)); }
    /// The part on the collider's node, if it is one to look for.
    Ref<PartObject> WantedPartOf(const Collider& collider) const;

    const Ref<Node> viewPoint;
    PartList seen;

private:
    void LookAnew();

    float interval;
    PartTags tags;
    OwnerFilter filter;
    Timer looks;
};

bool HasTagAmong(const Ref<PartObject>& part, const PartTags& tags);

/// The nearest of the parts that lies strictly between the two distances; of equals the first.
Ref<PartObject> NearestPart(const PartList& parts, Vec3 from, float minDistance, float maxDistance);

/// The parts still there, the most nearly ahead of the viewer first; equals keep their order.
PartList OrderedByAngle(PartList parts, const Node& viewer);
