#pragma once

/// The goods of the settlement. The numbers of grain, bread and wood are also the poses of their carriers.
enum class ResourceType { None, Grain, Bread, Wood, Water };
