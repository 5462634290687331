/*
 * Names the component's fields, such as the score text's duration and the token count.
 */
#include "battle/sides/people/views/PeopleResourceSettings.h"

COMPONENT(PeopleResourceSettings, scoreText, scoreTextOffsetY, durationScoreText, subPeoplePrefab,
          radiusMinEmitSubPeople, radiusMaxEmitSubPeople, timeEmitSubPeople, speedMax, speedMin, count, side)
