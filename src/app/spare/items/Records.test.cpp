/*
 * Checks the small records about people, items, backpacks and equipment without a visible game.
 * Several cases send a record through JSON and back, so they cover the stored form as well as the
 * methods. The others pin down edge cases: places out of range, repeated ids, ties and empty
 * lists.
 */
#include "app/spare/items/BackpackInfo.h"
#include "app/spare/items/FrequencyArray.h"
#include "app/spare/items/ItemInfo.h"
#include "app/spare/items/ItemsBonusInfo.h"
#include "app/spare/items/Modifiers.h"
#include "app/spare/items/ProfessionInfo.h"
#include "app/spare/items/UserInfo.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

TEST_CASE("copying a person leaves id and money alone, and a view changes the person itself") {
    HeadlessGame game;
    PersonalInfo source("a", "Ann");
    source.Experience = source.MoneyPoint = 9;
    const auto target = std::make_shared<PersonalInfo>("b", "Bob");
    target->Copy(source);
    // The view shares ownership of the same person, so the change shows in `target` although the
    // view is gone at once.
    UserInfo{target}.SetProfession(4);

    CHECK(target->Name == "Ann");
    CHECK(target->Experience == 9);
    CHECK(target->ID == "b");
    CHECK(target->MoneyPoint == 0);
    CHECK(target->Profession == 4);
}

TEST_CASE("an item has as many places for other items as it is given") {
    ItemPersonalInfo item;
    item.SetSubItemsString("5,,7,x,");
    item.SetAvailableSubItemsCount(3);
    // Three places have the indexes 0 to 2, so index 3 is outside and the 9 must not turn up
    // below.
    item.SetSubItem(3, 9);
    CHECK(FromJson<ItemPersonalInfo>(ToJson(item)).value().SubItemsString() == "5,7,0");
    CHECK(item.GetSubItem(-1) == 0);
    // A negative count acts as zero and leaves no places.
    item.SetAvailableSubItemsCount(-1);
    CHECK(item.SubItems().empty());
}

TEST_CASE("a backpack gives up the first of two items with one id") {
    // The second number is the id and the first the base id, so both items have id 1.
    BackpackInfo backpack({{10, 1}, {20, 1}});
    backpack.Remove(1);
    // No item has id 2, so this must change nothing.
    backpack.Remove(2);
    REQUIRE(backpack.Items().size() == 1);
    CHECK(backpack.Find(1)->IteminfoBaseID == 20);
}

TEST_CASE("sets of equipment travel as text") {
    ProfessionInfo scout;
    scout.equipmentInfo.PresetID = 1;
    scout.CurrentEquipment()->SetItem(EquipmentSlotType::Cloth2, 8);
    // Only the end is compared, because another preset comes before this one in the text.
    CHECK(scout.equipmentInfo.Presets().ends_with(
        R"({"Preset":1,"Weapon1":0,"Weapon2":0,"Weapon3":0,"Cloth1":0,"Cloth2":8,"Cloth3":0,"Sundry":0,"Backpack":0}])"));

    auto read = FromJson<EquipmentInfo>(ToJson(scout.equipmentInfo)).value();
    CHECK(read.presets.size() == 2);
    CHECK(read.CurrentPreset()->GetItem(EquipmentSlotType::Cloth2) == 8);
    // An empty text removes the presets, so the current one can no longer be found.
    read.SetPresets("");
    CHECK(read.CurrentPreset() == nullptr);
}

TEST_CASE("a weighted pick favours the earlier value on a tie") {
    FrequencyArray<char> values;
    CHECK_FALSE(values.GetRandomValue(0));
    values.Add('a', 1);
    values.Add('b', 3);
    // The weights add up to 4, and 0.25 of that is 1, exactly where the share of 'a' ends. 0.26
    // gives 1.04, which already belongs to 'b'.
    CHECK(values.GetRandomValue(0.25f) == 'a');
    CHECK(values.GetRandomValue(0.26f) == 'b');
}

TEST_CASE("an item's other names write the stored members, and leave its clone alone") {
    ItemInfo item(7);
    // Taken before the changes, so it shows whether the two share any state.
    const ItemInfo clone = item.Clone();
    item.Image() = "axe";
    item.BaseItem() = true;
    // Kept as a yes or no, so the 2 reads back as 1.
    item.SetExchangeable(2);
    CHECK((item.UrlImage == "axe" && item.IsBaseItem && item.IsExchangeable));
    CHECK(item.Exchangeable() == 1);
    CHECK((clone.ItemInfoBaseID == 7 && clone.Exchangeable() == 0));
}
