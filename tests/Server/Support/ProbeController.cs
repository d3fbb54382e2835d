/*
 * Gives the tests a way to see and drive a Call from outside: its bound parameters, condition
 * reports, friends, presents and random numbers. TestWorld hands this assembly to the server as
 * ExtraFeatures. Each method works on the Call it gets, and answers through call.Reply or leaves
 * its mark on the players.
 */
using System.ComponentModel.DataAnnotations;
using System.Text.Json;
using Server.Commands;
using Server.Features;
using Server.Wire;

namespace Server.Tests;

/// <summary>
/// Commands that only the tests' servers have. They lay open what the server offers to every feature.
/// </summary>
public static class ProbeController
{
    /// <summary>Answers with what it was given.</summary>
    public static void Read(Call call, ProbeForm form, [Range(-5, 5)] int? offset, string? note) =>
        call.Reply["FORM"] = JsonSerializer.Serialize(
            new object?[] { form.Provider, form.Score, form.Boosts, form.Pieces, form.Rooms, offset, note }
        );

    public static void Report(Call call, int[] conditions, long amount)
    {
        foreach (var condition in conditions)
            call.Report((Condition)condition, amount);
        // Read after the loop, so that a mission cleared by any one of the reports is listed.
        call.Reply["CLEARED"] = call.Counter<MissionCounter>().Cleared.Select(mission => mission.Id).ToArray();
    }

    public static void StartSheet(Call call) => call.Player.Missions.Sheet = 1;

    public static void SendCoins(Call call, string friendMid, int times, bool? thenFail)
    {
        call.Player.Coins.TrySpend(times);
        for (var time = 0; time < times; time++)
            if (!call.Friends.Need(friendMid).TrySend(new() { Type = ObjectType.Coin }))
                throw new CommandFailure(new(1), "full");
        // Comes after the spending and the sending, so a test can see what becomes of both when a
        // command fails late. Null and false end normally.
        if (thenFail == true)
            throw new InvalidOperationException("failed on purpose");
    }

    public static void Presents(Call call) =>
        call.Reply["PRESENTS"] = call
            .Player.Presents.Waiting.Select(present => new Reply
            {
                ["KIND"] = $"{present.Type}",
                ["FROM"] = present.Friend,
                ["WHEN"] = present.When.ToString("s"),
            })
            .ToArray();

    public static void Draw(Call call) => call.Reply["NUMBER"] = call.Random.Next();
}
