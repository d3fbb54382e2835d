using Xunit;

namespace Server.Tests;

public class FormTests
{
    const string Least = "PROVIDER=3&SCORE=5000000000&BOOST1=0&BOOST2=1";

    [Theory]
    [InlineData("", "[3,5000000000,[false,true],null,[[null,null],[null,null]],null,null]")]
    [InlineData("PIECE_CSV=&OFFSET=-5&NOTE=hi", "[3,5000000000,[false,true],[],[[null,null],[null,null]],-5,\"hi\"]")]
    [InlineData("PIECE_CSV=8,9&ROOM_2_SLOT1=7", "[3,5000000000,[false,true],[8,9],[[null,null],[7,null]],null,null]")]
    public async Task Posted_values_arrive_as_parameters(string optional, string parameters)
    {
        await using var world = await TestWorld.Start();
        using var player = await world.Enter();
        var reply = await player.Send("Probe/read", GameClient.Values($"{Least}&{optional}"));
        Assert.Equal(parameters, reply.Text("FORM"));
    }

    [Theory]
    [InlineData("PROVIDER=3&SCORE=1&BOOST1=0", "BOOST2 is missing")]
    [InlineData(Least + "&BOOST3=1", "BOOST3 is unknown")]
    [InlineData(Least + "&BOOST1=2", "BOOST1 is neither 0 nor 1")]
    [InlineData(Least + "&PROVIDER=2", "PROVIDER is no Provider")]
    [InlineData(Least + "&SCORE=-1", "SCORE is out of range")]
    [InlineData(Least + "&OFFSET=6", "OFFSET is out of range")]
    [InlineData(Least + "&ROOM_1_SLOT2=5000000000", "ROOM_1_SLOT2 is no whole number")]
    [InlineData(Least + "&PIECE_CSV=8,secret", "PIECE_CSV is no whole number")]
    [InlineData(
        Least + "&NOTE=secret-secret-secret-secret-secret-secret-secret-secret-secret-secret",
        "NOTE is too long"
    )]
    public async Task A_refusal_logs_the_key_and_not_the_value(string values, string cause)
    {
        var log = new StringWriter();
        await using var world = await TestWorld.Start(options => options with { Log = log });
        using var player = await world.Enter();
        Assert.Equal(302, (await player.Try("Probe/read", GameClient.Values(values))).Code);
        Assert.Contains($"warning Probe/read was refused with 302: {cause}", log.ToString());
        Assert.DoesNotContain("secret", log.ToString());
    }
}
