#pragma once

#include "battle/tokens/SubPeopleResourceRender.h"
#include "foundation/pool/CacherObjects.h"

/// The tokens that all items of one side share. The registry keeps it: taken out of there, it ends with all
/// its tokens, also those in flight.
class SubPeopleResourcePool : public CacherObjects<SubPeopleResourceRender> {
public:
    const ::Side Side;

    SubPeopleResourcePool(Creator creator, ::Side side) : CacherObjects(std::move(creator)), Side(side) {}
    SubPeopleResourcePool(Creator creator, ::Side side, int maxInstances, int defaultInstance)
        : CacherObjects(std::move(creator), maxInstances, defaultInstance), Side(side) {}

    static Ref<SubPeopleResourcePool> Find(::Side side);
    /// Where the side has none, makes one that copies its tokens from the template.
    static Ref<SubPeopleResourcePool> FindOrMake(::Side side, const Ref<Node>& tokenPattern);
};
