/*
 * Moves the pictures of flying pieces towards its own node. It collects views as they are
 * registered and reads each piece's progress, which it never changes itself.
 */
#include "screens/draw/MagnetRender.h"

#include "screens/draw/WhenRegistered.h"

COMPONENT(MagnetRender, dataCurve)

void MagnetRender::Awake() {
    // The sway is drawn once here and shared by all pictures.
    curve.emplace(dataCurve).Activate();
    WhenRegistered<IMagneticObjectRender>(*this,
                                          [this](IMagneticObjectRender& view) { flags.emplace_back(view); });
}

void MagnetRender::Update() {
    std::erase_if(flags, [](const auto& view) { return !view; });
    for (const auto& view : flags)
        if (const auto piece = view->State())
            view->Transform().SetPosition(curve->OnTheWay(view->StartPos(), GetNode(), piece->Progress));
}
