using Xunit;

namespace Game.Tests;

public sealed class GachaRecordTests : PlatformTest
{
    static DataAdapter Data => Common.Inst.Data;

    [Fact]
    public void A_box_of_an_unknown_kind_counts_as_sweet_and_needs_no_featured_list()
    {
        var catalogue = new GachaData().SetData(
            Replies.Read(
                """
                {
                  "GACHA_LIST": [
                    { "GACHA_ID": 7, "GACHA_TYPE": 4 },
                    { "GACHA_ID": 8, "GACHA_TYPE": 2, "QUANTITY": 3 }
                  ],
                  "FEATURE_LIST": { "8": [{ "CHARACTER_ID": 1006, "MESSAGE": "やあ<br>どうも" }], "9": [] }
                }
                """
            )
        );

        Assert.Equal(7, catalogue.GetGachaInfo(GachaType.GACHA_TYPE_SWEET)?.GachaID);
        var featured = Assert.Single(catalogue.FeatureList);
        Assert.Equal((8, "やあ\nどうも"), (featured.GachaID, featured.MessageList[0]));

        // A draw from one box may empty another.
        catalogue.TakeQuantities(Replies.Read("""{ "GACHA_QUANTITY_LIST": [{ "GACHA_ID": 8, "QUANTITY": 0 }] }"""));
        Assert.Equal(0, catalogue.GetGachaInfo(GachaType.GACHA_TYPE_NORMAL)?.Quantity);
    }

    [Fact]
    public void A_draw_keeps_one_record_a_character_whatever_the_reply_calls_new()
    {
        var leader = new CharacterData { ID = 1027 };
        Data.CharacterDataList = [leader];
        var result = new GachaResultData().SetData(
            Replies.Read(
                """
                {
                  "LOT_CHARACTER_LIST": [
                    { "ID": 1027, "LV": 1, "SKILL_LV": 2, "IS_NEW": 1, "IS_SKILL_UP": 1 },
                    { "ID": 1003, "LV": 1, "SKILL_LV": 1 }
                  ],
                  "QUANTITY_LIST": [{ "CHARACTER_ID": 1003, "QUANTITY": 2 }, { "CHARACTER_ID": 1003, "QUANTITY": 1 }]
                }
                """
            )
        );

        Assert.Equal(result.LotCharacterList, Data.CharacterDataList);
        Assert.Equal((2, 1), (leader.SkillLV, result.QuantityDict[1003]));
    }
}
