using System.Text.Json.Nodes;
using Xunit;

namespace Game.Tests;

public sealed class AnalyticsTests : PlatformTest
{
    static DataAdapter Data => Common.Inst.Data;

    [Fact]
    public void A_change_of_money_tells_the_difference_and_the_balance()
    {
        var before = new UserFirstCoinData { Paid = 10, Free = 5 };
        Data.UserFirstCoin = new UserFirstCoinData { Paid = 4, Free = 6 };
        Data.User.LV = 12;
        var record = new KpiDataFactory().CreateData<MoneyKpiData>(KpiEventName.MONEY);
        record.SetDataForFirstCoin(before, MoneyKpiData.L_MRSN_CODE.U_BUY_GOLD, "");
        var json = JsonNode.Parse(record.JsonData)!.AsObject();
        Assert.Equal(
            "L_ULV L_CDT L_TAG L_MRSN L_MRSN_DTL L_PMONEY_C L_FMONEY_C L_PMONEY_A L_FMONEY_A",
            string.Join(' ', json.Select(static member => member.Key))
        );
        Assert.Matches("^[0-9]{8} [0-9]{6}$", (string)json["L_CDT"]!);
        json.Remove("L_CDT");
        Assert.Equal("12 FC U_BUY_GOLD  -6 1 4 6", string.Join(' ', json.Select(static member => member.Value)));
    }

    [Fact]
    public void A_play_without_a_blast_is_reported_with_its_boosts_and_the_kinds_on_its_board()
    {
        Common.Inst.PuzzleSetupInfo.UseMinusPieceType = true;
        var end = new PuzzleEndData { LocalData = { CharacterMain = { ID = 1027 }, CharacterSub = { ID = 1001 } } };
        var record = new KpiDataFactory().CreateData<PlayendKpiData>(KpiEventName.PLAYEND);
        record.SetDataForTrial(end);
        var json = JsonNode.Parse(record.JsonData)!;

        Assert.Equal(("TRIAL", 0), ((string)json["L_GMOD"]!, (int)json["L_POM_AVG"]!));
        Assert.Equal("""[{"L_IID":"204","L_CNT":1}]""", json["L_ITEM"]!.ToJsonString());
        Assert.Equal(("1027", "1001"), ((string)json["L_FCHAR"]![0]!["L_CID"]!, (string)json["L_CHAR"]![0]!["L_CID"]!));
        Assert.Equal(3, json["L_LCHAR"]!.AsArray().Count);
    }

    [Fact]
    public void A_profile_lists_what_has_changed_and_is_empty_afterwards()
    {
        ExpectError("不正なデータを確認");
        var profile = new KpiDataFactory().CreateData<UserInfoKpiData>(KpiEventName.USERINFO);
        profile.AddCharacterData(
            new CharacterData
            {
                ID = 1001,
                LV = 3,
                SkillLV = 2,
            },
            UserInfoKpiData.L_STAT_CODE.OWN
        );
        profile.AddCharacterData(new CharacterData { ID = 1002 }, UserInfoKpiData.L_STAT_CODE.OWN);
        profile.AddBoostTicketData(201);
        var json = JsonNode.Parse(profile.JsonData)!;
        var character = Assert.Single(json["L_CHAR"]!.AsArray())!;
        Assert.Equal(
            ("1001", "3", 2),
            ((string)character["L_CID"]!, (string)character["L_LEV"]!, (int)character["L_LV"]!)
        );
        var item = Assert.Single(json["L_ITEM"]!.AsArray())!;
        Assert.Equal("201 6 CONSUMPTION DELETE", $"{item["L_IUID"]} {item["L_IID"]} {item["L_CAT"]} {item["L_STAT"]}");
        Assert.Equal((string)json["L_CDT"]!, (string)item["L_CDT"]!);

        DorvKpiCollectApi.CreateApi().SendEventData(profile);
        Assert.Empty(profile.L_CHAR);
        Assert.Empty(profile.L_ITEM);
    }

    [Fact]
    public void The_profile_tells_how_far_the_tutorial_has_come()
    {
        var profile = new UserInfoKpiData();
        string Code() => (string)JsonNode.Parse(profile.JsonData)!["L_TUTORIAL"]!;

        profile.SetTutorialCode(0);
        Assert.Equal("N", Code());
        profile.SetTutorialCode((int)SequentialValue.TUTORIAL_6);
        Assert.Equal("6", Code());
        Data.User.TutorialStep = 130;
        Assert.Equal("33", Code());
    }

    [Fact]
    public void Only_the_first_profile_can_be_new()
    {
        StartSdk();
        var api = DorvKpiCollectApi.CreateApi();

        api.TallyoSendProfileIsUpdate = false;
        api.SendEventData(new UserInfoKpiData());
        api.SendEventData(new UserInfoKpiData());
        Assert.Equal(["NEW_PROFILE", "PROFILE"], ReadLog("analytics.log")[^2..].Select(static l => l.Split(' ')[0]));
    }

    [Fact]
    public void What_goes_wrong_in_the_game_reaches_the_error_log()
    {
        ExpectError("broken");
        DorvLogAnalysisApi.CreateApi();
        Log.Info("quiet");
        Log.Warning("careful");
        Log.Exception(new InvalidOperationException("broken"));
        var lines = ReadLog("errors.log");
        Assert.Equal(
            ["Warn CLIENT_WARNING careful", "Error CLIENT_EXCEPTION InvalidOperationException: broken"],
            lines.Select(static line => line.Split("   at ")[0].TrimEnd())
        );
        Assert.Contains(nameof(What_goes_wrong_in_the_game_reaches_the_error_log), lines[0]);
    }

    [Fact]
    public void Attribution_hears_of_the_steps_that_count()
    {
        Data.User.UserID = 42;
        var attribution = Common.Inst.Attribution;
        attribution.OnLevelUp(2, 6);
        attribution.OnLevelUp(3, 4);
        attribution.OnScoreRecord(499_999);
        attribution.OnPuzzlePlay(9);
        attribution.OnPuzzlePlay(10);
        Assert.Equal(
            [
                "event level3_clear level=6",
                "event level5_clear level=6",
                "event level3_clear level=4",
                "event score10_clear",
                "event play_10",
            ],
            ReadLog("attribution.log").Where(static line => line.StartsWith("event"))
        );
    }
}
