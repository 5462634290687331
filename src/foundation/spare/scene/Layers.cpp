/*
 * Sets the layer of a node and, if asked, of its descendants, inactive ones included; an index out
 * of range is logged and changes nothing.
 */
#include "foundation/spare/scene/Layers.h"

#include "platform/Console.h"

void Layers::Set(const Ref<Node>& obj, Layer layer, bool recursive) {
    if (layer.index < 0 || layer.index >= Layer::count)
        return Console::Error("Layer: Attempted to set layer id out of range [0-31].");
    obj->layer = layer;
    if (recursive)
        for (const auto& below : obj->Descendants(Among::All))
            below->layer = layer;
}
