using System.Diagnostics;
using System.Text;
using System.Text.Json;
using Server.Tests;
using Tamrin.Ralto.Network;

namespace Bench.Rows;

/// <summary>
/// The game's parser on the heaviest reply, against reading the same keys and values without keeping them. Other programs get
/// in the way of some rounds, so the best ones count.
/// </summary>
sealed class ReplyRow : IRow
{
    const int Rounds = 2_000;
    const int RepliesPerRound = 10;

    public string Subject => "reply parsing against the bare decoder";

    public string Aim => "under 1.5 times";

    public async Task<Finding> Measure()
    {
        var reply = await FetchReply();
        var (ours, bare) = (TimeSpan.MaxValue, TimeSpan.MaxValue);
        for (var round = 0; round < Rounds; round++)
        {
            ours = Least(ours, () => Parse(reply));
            bare = Least(bare, () => Decode(reply));
        }
        return new Finding($"{ours / bare:0.00} times ({reply.Length:N0} bytes)", ours < 1.5 * bare);
    }

    static async Task<byte[]> FetchReply()
    {
        var folder = Directory.CreateTempSubdirectory("munyora-bench-").FullName;
        byte[] reply;
        using (await ServerProcess.Start(folder))
        using (var client = new GameClient(folder, "player", static () => DateTime.Now))
        {
            await client.Enter();
            reply = Encoding.UTF8.GetBytes((await client.Send("Home/index")).Whole.GetRawText());
        }
        Directory.Delete(folder, recursive: true);
        return reply;
    }

    static TimeSpan Least(TimeSpan best, Action work)
    {
        var clock = Stopwatch.StartNew();
        work();
        return clock.Elapsed < best ? clock.Elapsed : best;
    }

    static void Parse(byte[] reply)
    {
        for (var i = 0; i < RepliesPerRound; i++)
            JsonMap.Read(reply);
    }

    static void Decode(byte[] reply)
    {
        for (var i = 0; i < RepliesPerRound; i++)
        {
            var reader = new Utf8JsonReader(reply);
            while (reader.Read())
            {
                if (reader.TokenType is JsonTokenType.PropertyName or JsonTokenType.String)
                    reader.GetString();
                else if (reader.TokenType is JsonTokenType.Number)
                    reader.TryGetInt64(out _);
            }
        }
    }
}
