#include "foundation/ui/Screen.h"

/// Puts up one screen by itself, so that a new one can be looked at before any code opens it.
class OpenScreen : public Component {
public:
    std::string path;

    void Fields(FieldVisitor& v) override;
    void Start() override { Screen::PutUp(path, "Canvas"); }
};

COMPONENT(OpenScreen, path)
