#pragma once

#include "screens/forms/SimpleFormYesNoRender.h"

// The shop's question is the one that all screens share.
using FormYesNoRender = SimpleFormYesNoRender;
using FormYesNoRenderSettings = SimpleFormYesNoRenderSettings;
