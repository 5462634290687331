/*
 * Finds the token pool of a side in the object registry, or makes one and hands it to the
 * registry.
 */
#include "battle/tokens/SubPeopleResourcePool.h"

#include "foundation/log/Log.h"
#include "foundation/registry/ObjectCollect.h"

namespace {

constexpr int mostTokens = 45, tokensUpFront = 10;

Owned<SubPeopleResourceRender> MakeToken(const Ref<Node>& pattern, Side side) {
    // The amount is 0 only until Activate(amount) sets the real one.
    auto token = Make<SubPeopleResourceRender>(pattern, side, 0.f, "fromBuilding");
    token->Transform()->SetActive(false);
    // This listener also makes IsPooling true, which is how a collector knows to release the
    // token. It is tied to the token itself, so the plain pointer does not outlive it.
    token->onRelease.Add(*token, [token = token.get()] { token->Deactivate(); });
    return token;
}

} // namespace

Ref<SubPeopleResourcePool> SubPeopleResourcePool::Find(::Side side) {
    return ObjectCollect::Get<SubPeopleResourcePool>([side](const auto& pool) { return pool.Side == side; });
}

Ref<SubPeopleResourcePool> SubPeopleResourcePool::FindOrMake(::Side side, const Ref<Node>& tokenPattern) {
    if (const auto pool = Find(side))
        return pool;
    Log::Info("Create Pool SubPeopleResourcePool");
    // The pattern is captured by value, because the pool may make tokens long after this call.
    return ObjectCollect::Registry(Make<SubPeopleResourcePool>([=] { return MakeToken(tokenPattern, side); },
                                                               side, mostTokens, tokensUpFront));
}
