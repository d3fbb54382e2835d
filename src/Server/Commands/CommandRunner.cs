using Microsoft.Extensions.Logging;
using Server.Storage;

namespace Server.Commands;

/// <summary>
/// Runs commands one after another, each in a transaction that is committed before its reply is sent.
/// </summary>
public sealed class CommandRunner(
    CommandTable commands,
    AccessCheck accessCheck,
    PlayerStore store,
    MasterData master,
    FeatureTypes features,
    IEnumerable<ICatchUp> catchUps,
    WorldClock clock,
    Random random,
    ILogger<CommandRunner> log
)
{
    /// <param name="isTitle">The request came through the title screen's endpoint.</param>
    /// <param name="root">The address under which the sender reaches this server.</param>
    public async Task<byte[]> Answer(Request request, bool isTitle, string root)
    {
        try
        {
            var command = commands.Find(request.Command);
            accessCheck.Check(request, command.Access, isTitle, clock.Now);
            var run = command.Bind(request.Posted);
            using var transaction = await store.BeginTransaction();
            var account = store.Find(request.Mid);
            var reply =
                command.Access == Access.Game
                    ? RunOnce(run, request, account, root)
                    : Run(run, NewCall(request, account, root)).Reply;
            transaction.Commit();
            return reply;
        }
        catch (CommandFailure refusal)
        {
            LogRefusal(request, refusal);
            return ReplyWriter.Write(refusal, clock.Now);
        }
        catch (Exception error)
        {
            log.LogError(error, "{Command} failed", request.Command);
            return ReplyWriter.Write(CommandFailure.Of(error), clock.Now);
        }
    }

    /// <summary>
    /// A client whose reply was lost sends the same request again, with the same lock token. If the command has changed
    /// something, its first reply was stored and is sent again; any other command can simply run a second time.
    /// </summary>
    byte[] RunOnce(Action<Call> run, Request request, Account? account, string root)
    {
        var digest = request.LockToken == "" ? null : request.Digest();
        if (digest is not null && store.FindReply(digest) is { } first)
            return first;
        var call = NewCall(request, account ?? throw CommandFailure.NoAccount(), root);
        foreach (var feature in catchUps)
            feature.CatchUp(call);
        var (reply, hasChanged) = Run(run, call);
        if (hasChanged && digest is not null)
            store.KeepReply(account, digest, reply);
        return reply;
    }

    static (byte[] Reply, bool HasChanged) Run(Action<Call> run, Call call)
    {
        run(call);
        call.FinishCounters();
        return (ReplyWriter.Write(call), call.Players.Save());
    }

    /// <summary>Too few coins are part of the game; a bad key means that client and server disagree.</summary>
    void LogRefusal(Request request, CommandFailure refusal) =>
        log.Log(
            refusal.Cause is null ? LogLevel.Information : LogLevel.Warning,
            "{Command} was refused with {Code}: {Cause}",
            request.Command,
            refusal.Code.Number,
            refusal.Cause ?? refusal.Message
        );

    Call NewCall(Request request, Account? account, string root)
    {
        var players = new OpenPlayers(store);
        return new(features)
        {
            Mid = request.Mid,
            LockToken = request.LockToken,
            Player = players.Open(account) ?? new PlayerRecord(),
            Players = players,
            Master = master,
            Now = clock.Now,
            Random = random,
            Root = root,
        };
    }
}
