#pragma once

#include "engine/core/Ref.h"
#include "player/profile/PersonalInfo.h"

/// A narrow view of a person. One that views nobody throws `Absent`.
struct UserInfo {
    std::shared_ptr<PersonalInfo> personalInfo;

    const std::string& ID() const { return Person().ID; }
    uint8_t Profession() const { return Person().Profession; }
    void SetProfession(uint8_t profession) { Person().Profession = profession; }

private:
    PersonalInfo& Person() const {
        return personalInfo ? *personalInfo : throw Absent("the user has no personal record");
    }
};
