/*
 * Names every field of PeopleResourceSettings for the COMPONENT macro; new ones belong here too.
 */
#include "battle/tokens/PeopleResourceSettings.h"

COMPONENT(PeopleResourceSettings, scoreText, scoreTextOffsetY, durationScoreText, subPeoplePrefab,
          radiusMinEmitSubPeople, radiusMaxEmitSubPeople, timeEmitSubPeople, speedMax, speedMin, count, side)
