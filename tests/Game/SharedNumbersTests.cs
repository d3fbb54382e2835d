using System.Reflection;
using Server.Features;
using Xunit;
using Refusal = Server.Commands.ResultCode;

namespace Game.Tests;

/// <summary>The numbers that go between client and server, for which each side has names of its own.</summary>
public class SharedNumbersTests
{
    /// <summary>The codes below belong to no single feature, and have the same names on both sides.</summary>
    const int FirstOfFeatures = 401;

    [Theory]
    [InlineData(typeof(EventKind), typeof(AppDefine.GameEventType))]
    [InlineData(typeof(PresentReason), typeof(PresentReasonType))]
    [InlineData(typeof(PassiveWhat), typeof(PassiveSkillValueType))]
    [InlineData(typeof(PassiveWhen), typeof(PassiveSkillSituation))]
    [InlineData(typeof(Mood), typeof(Lumo.CharacterController.State))]
    public void Whatever_the_server_sends_has_a_name_in_the_client(Type server, Type client) =>
        Assert.Subset(NumbersOf(client), NumbersOf(server));

    [Fact]
    public void Whatever_a_mission_may_count_has_a_name_in_the_client() =>
        Assert.All(Enum.GetValues<Condition>().Where(static what => !what.IsServersOwn()), static what =>
            Assert.True(Enum.IsDefined((MissionConditionsType)what))
        );

    [Fact]
    public void A_refusal_has_one_meaning_and_a_name_in_the_client()
    {
        var codes = typeof(Refusal)
            .Assembly.GetTypes()
            .SelectMany(static type =>
                type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
            )
            .Where(static field => field.FieldType == typeof(Refusal))
            .GroupBy(static field => (ResultCode)((Refusal)field.GetValue(null)!).Number, static field => field.Name);

        Assert.All(codes, static code =>
        {
            var meaning = Assert.Single(code.Distinct());
            Assert.True(Enum.IsDefined(code.Key), $"The client has no name for {code.Key}, {meaning}.");
            if ((int)code.Key < FirstOfFeatures)
                Assert.Equal($"{code.Key}".Replace("_", ""), meaning, ignoreCase: true);
        });
    }

    [Fact]
    public void The_server_takes_the_prices_that_the_client_names() =>
        Assert.Equal(
            (RoomSelectDialog.COIN_RELEASE_ROOM, TimeExtentionDialog.OPAL_TO_EXTEND),
            (FurnitureController.RoomPrice, PuzzleController.OpalsToExtend)
        );

    static HashSet<int> NumbersOf(Type names) => [.. Enum.GetValues(names).Cast<int>()];
}
