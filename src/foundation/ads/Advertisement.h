/*
 * Answers the advertising contract with fixed values where a plain answer will do, and throws
 * `NotImplemented` with the operation's name elsewhere. A derived service overrides what it can
 * do.
 */
#pragma once

#include "engine/core/Ref.h"
#include "foundation/ads/IMyAdvertisement.h"
#include "foundation/basics/NotImplemented.h"

/// The placeholder of the contract: a start for a service that can do only part of it.
class Advertisement : public Tracked, public IMyAdvertisement {
public:
    explicit Advertisement(Ref<IAdertisementBridge> bridge = {}) : bridge(std::move(bridge)) {}

    bool IsOpen() const override { return false; }
    bool IsLoading(const std::string&) const override { throw NotImplemented("IsLoading"); }
    // True for every kind, as no loading is tracked here; `Show` still throws unless it is
    // overridden.
    bool IsLoaded(const std::string&) const override { return true; }
    bool IsCanShow(const std::string&) const override { throw NotImplemented("IsCanShow"); }
    void Load(const std::string&, const std::string&, Callback, OnFail) override {
        throw NotImplemented("Load");
    }
    void Show(const std::string&, const std::string&, Callback, Callback) override {
        throw NotImplemented("Show");
    }
    void Update() override {}

protected:
    // Empty when the constructor gets no argument.
    Ref<IAdertisementBridge> bridge;
};
