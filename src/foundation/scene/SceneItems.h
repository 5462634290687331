#pragma once

#include "engine/scene/Node.h"

/// Marks what is shown on the screen.
class IEntity {
public:
    virtual ~IEntity() = default;
};

/// Marks what `RtsManagerData` finds by its path.
class IRtsItem {
public:
    virtual ~IRtsItem() = default;
};

/// Says which kind of thing belongs at its node.
class PlaceOfEntity : public Component {
public:
    std::string kindID;

    void Fields(FieldVisitor& v) override;
};

class WorldBaseRenderData : public Component {
public:
    Ref<Node> objectTemplate;

    void Fields(FieldVisitor& v) override;
};

/// An entry of a scene's data: a kind, a record and a template.
class EntityDataRts : public Component, public IRtsItem {
public:
    std::string kindID;

    void Fields(FieldVisitor& v) override;

    virtual std::any Data() const { return data; }
    virtual Ref<Node> ObjectTemplate() const { return pattern; }
    void SetData(std::any next) { data = std::move(next); }
    void SetObjectTemplate(Ref<Node> next) { pattern = std::move(next); }

private:
    std::any data;
    Ref<Node> pattern;
};

class UISettings : public EntityDataRts {
public:
    Ref<Node> objectTemplate;

    void Fields(FieldVisitor& v) override;
};
