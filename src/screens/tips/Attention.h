#pragma once

class Node;

/// Whether a window is open on that canvas, behind which a tip would come and go unread.
bool HoldsOpenWindow(const Node& canvas);
