#pragma once

/// The game's patterns of vibration.
class VibrationTessaron {
public:
    static void Click();
    static void Explosion1();
    static void Explosion2();
    static void CreateShip();
    static void ClickBox();
    static void Completed();
};
