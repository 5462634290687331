#pragma once

#include "engine/core/Event.h"
#include "engine/ui/Rect.h"
#include "platform/graphics/Gpu.h"

/// Joins the loop to the window: every frame begins with what the player did, and ends with a picture. The
/// picture is never wider than the game's own shape; a wider window gets calm margins. While the window is
/// minimised, the game rests. Whatever put it to rest, it goes on when the window comes back or is touched.
class Presenter : public Tracked {
public:
    /// Until this is called, nothing is read or drawn.
    void Start();

    /// The player types in that part of the picture.
    void TypeAt(const Rect& field) const;

    /// Where the picture lies in a window of that size.
    static Gpu::Area PictureIn(glm::ivec2 window);

private:
    void Fit();
    void ReadInput();
    void ShowOpening();
    void Show();
    void ShowAgain();

    Gpu::Area area;
    Gpu::Target* picture = nullptr; ///< The last one.
};
