/*
 * Pins the packed form of records as literal hexadecimal text and checks what reading such text
 * gives. The cases go from writing, through lenient reading and dates, to input that has to be
 * refused with `PackError`. The last one alters single bytes of a valid record to look for any
 * other way of failing.
 */
#include "naval/combat/packing/Packer.h"

#include <doctest/doctest.h>

#include "naval/combat/level/ContentData.h"
#include "naval/combat/messages/NavyData.h"

using namespace Tessaron;
using Packer::PackString;
using Packer::UnpackString;

TEST_CASE("the kind is written before the common members, and zeros are left out") {
    // 12 is field 2 with a length, here the 4 bytes 10 01 18 02: the default level 1 and side 2.
    // Then 0A 06 brings the six letters of the type.
    CHECK(PackString(ColonyPlaceData{{"Colony"}, Side::Second}) == "1204100118020A06436F6C6F6E79");
    CHECK(PackString(LevelPlaceData{{"Tower"}, Side::Second}) == "1A04100118020A05546F776572");
    CHECK(PackString(ColonyPlaceData{{}, Side::None, 0}) == "1200");
    CHECK(PackString(ContentData{""}) == "0A00");
    // A negative number is widened to 64 bits, which takes ten bytes of seven bits each.
    CHECK(PackString(std::vector{-1}) == "08FFFFFFFFFFFFFFFFFF01");
}

TEST_CASE("reading takes either case, skips what it does not know and keeps the defaults") {
    CHECK(std::get<ColonyPlaceData>(UnpackString<CellContent>("1200")).level == 1);
    CHECK(std::holds_alternative<ContentData>(UnpackString<CellContent>("")));

    // Fields 4 to 7, with a different wire type each: varint, 64 bits, length and 32 bits.
    const std::string unknown = "2001"
                                "290102030405060708"
                                "320141"
                                "3d01020304";
    // Both kinds are present, field 2 before field 3, and the later one decides which type is
    // read.
    const auto mine = std::get<LevelPlaceData>(UnpackString<CellContent>(unknown + "0a044d696e65"
                                                                                   "1200"
                                                                                   "1a021005"));
    CHECK(mine.type == "Mine");
    CHECK(mine.rank == 5);

    // The list starts with 1. Field 1 then comes once as a plain 2 and once as the packed run 3,
    // 4, and both are appended.
    Package<std::vector<int>> package{{{1}}};
    GameDataSerializer::Deserialize(Packer::StringToByte("0802"
                                                         "0A020304"),
                                    package);
    CHECK(package.data == std::vector{1, 2, 3, 4});
}

TEST_CASE("a date goes in the coarsest unit that fits") {
    const auto epoch = DateTime::FromParts(1970, 1, 1);
    // The value is zigzag coded, so 1 is written as 02, 3 as 06 and -1 as 01.
    const std::pair<DateTime, std::string> rows[] = {
        {epoch, "0A00"},
        {DateTime::FromParts(1970, 1, 2), "0A020802"},
        {DateTime::FromParts(1970, 1, 1, 0, 3), "0A0408061002"},
        {epoch - TimeSpan{1}, "0A0408011005"},
        {DateTime::Min(), "0A040801100F"},
        {DateTime::Max(), "0A040802100F"},
    };
    for (const auto& [date, text] : rows) {
        CHECK(PackString(DateTimeProto{date}) == text);
        CHECK(UnpackString<DateTimeProto>(text).dateTime == date);
    }
    for (const auto date : {DateTime::Min() + TimeSpan{1}, DateTime::Max() - TimeSpan{1}})
        CHECK(UnpackString<DateTimeProto>(PackString(DateTimeProto{date})).dateTime == date);
}

TEST_CASE("what is broken is an error") {
    const std::pair<const char*, const char*> contents[] = {
        {"odd length", "120"},
        {"no digit", "1G00"},
        {"a sign", "12-0"},
        {"cut off in a number", "12021080"},
        {"cut off before the length", "12"},
        {"longer than the buffer", "0A054D"},
        {"a length of 2^32 + 1", "0A81808080104D"},
        {"a byte of 256", "1203108002"},
        {"a number for a text", "0801"},
        {"a number for a kind", "1001"},
        {"a text for a byte", "1203120101"},
        {"field 0", "0000"},
        {"no wire type", "0F"},
    };
    for (const auto& [what, text] : contents) {
        INFO(std::string(what));
        CHECK_THROWS_AS(UnpackString<CellContent>(text), PackError);
    }
    // Scale 6; scale 15 with 2; the day before the year 1; the day after the year 9999; the greatest number.
    for (const auto text :
         {"0A021006", "0A040804100F", "0A0408F5E457", "0A0508C282E602", "0A0B08FEFFFFFFFFFFFFFFFF01"})
        CHECK_THROWS_AS(UnpackString<DateTimeProto>(text), PackError);
    CHECK_THROWS_AS(UnpackString<std::vector<int>>("0A0180"), PackError);
    // The tag D0 0C is 1616, or 202 * 8 + 0: field 202 as a varint.
    CHECK_THROWS_AS(UnpackString<NavyData::Ship>("D00C01"), PackError);
}

TEST_CASE("a record with any one byte changed is read or refused, and nothing else") {
    const auto whole = Packer::Pack(NavyData::ShipType{3, 2, {{6001, 0.5f}, {6002}}});
    int refused = 0;
    for (size_t at = 0; at < whole.size(); ++at) {
        // Steps of 3 reach both 0 and 255. An exception of another type would leave the loop and
        // fail the case.
        for (int byte = 0; byte < 256; byte += 3) {
            auto changed = whole;
            changed[at] = static_cast<char>(byte);
            try {
                Packer::Unpack<NavyData::ShipType>(changed);
            } catch (const PackError&) {
                ++refused;
            }
        }
    }
    // Shows that the loop did meet broken input.
    CHECK(refused > 0);
}
