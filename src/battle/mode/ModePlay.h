#pragma once

/// Who plays: a person against the machine, the machine against itself, or two persons.
enum class ModePlay { PvE, EvE, PvP };
