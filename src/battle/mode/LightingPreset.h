#pragma once

#include "engine/render/Material.h"
#include "engine/scene/Node.h"

class Light;
class MeshRenderer;

/// Gives each battle one of several moods of light, and never the same twice in a row.
class LightingPreset : public Component {
public:
    struct Preset {
        std::string name;
        Ref<Light> light1, light2;
        Ref<MeshRenderer> bkgSprite;
        TextureName bkg;
        Color colorLight1, colorLight2;
        float intensityLight1 = 1, intensityLight2 = 1;
        Color Top, Side, Bottom; ///< The ambient light; `Bottom` is not used.
        /// For the two veils of the HUD; a clear one hides its veil.
        Color fog1 = Color().WithAlpha(0), fog2 = Color().WithAlpha(0);
        float rotateBkgAxisY = 0;
        /// Scenery; the first is turned by chance, by `rotateBkgAxisY` at most.
        std::vector<Ref<Node>> activate;
        FIELDS(name, light1, light2, bkgSprite, bkg, colorLight1, colorLight2, intensityLight1,
               intensityLight2, Top, Side, Bottom, fog1, fog2, rotateBkgAxisY, activate)
    };

    std::string currentLightingPreset;
    bool random = false;
    std::vector<Preset> worlds;

    void Fields(FieldVisitor& v) override;
    void Start() override;

    static void Set(const Preset& preset);

private:
    std::string DrawName() const;
};
