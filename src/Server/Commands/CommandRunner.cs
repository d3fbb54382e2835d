using Microsoft.Extensions.Logging;
using Server.Storage;

namespace Server.Commands;

/// <summary>Takes commands one after another and gives each its reply; what a reply says is stored before it leaves.</summary>
public sealed class CommandRunner(
    CommandTable commands,
    Gatekeeper gatekeeper,
    PlayerStore store,
    MasterData master,
    WorldClock clock,
    Random random,
    ILogger<CommandRunner> log
)
{
    /// <param name="isTitle">The request came through the title screen's endpoint.</param>
    /// <param name="root">The address under which the sender reaches this server.</param>
    public async Task<byte[]> Answer(Request request, bool isTitle, string root)
    {
        var now = clock.Now;
        try
        {
            using var turn = await store.TakeTurn();
            now = clock.Now;
            var command = commands.Find(request.Controller, request.Operation);
            gatekeeper.Check(request, command.Gate, isTitle, now);
            var account = store.Find(request.Mid);
            var call = new Call(request.Post, Open(account), master, now) { Root = root, Random = random };
            var reply =
                command.Gate == Gate.Game ? Once(turn, command, call, request, account) : Run(command, call, account);
            turn.Commit();
            return reply;
        }
        catch (CommandFailure refusal)
        {
            return ReplyWriter.Write(refusal, now);
        }
        catch (Exception error)
        {
            log.LogError(error, "{Controller}/{Operation} failed", request.Controller, request.Operation);
            return ReplyWriter.Write(CommandFailure.Of(error), now);
        }
    }

    /// <summary>
    /// A client that has waited in vain sends the same request again, with the same lock token. The command may have been
    /// carried out all the same, so the first reply is kept and given again.
    /// </summary>
    byte[] Once(PlayerStore.Turn turn, Command command, Call call, Request request, Account? account)
    {
        var digest = request.Digest();
        if (request.LockToken != "" && store.FindReply(digest) is { } first)
            return first;
        if (account is null)
            throw CommandFailure.NoAccount();
        byte[] reply;
        try
        {
            reply = Run(command, call, account);
        }
        catch (CommandFailure refusal)
        {
            turn.Undo();
            reply = ReplyWriter.Write(refusal, call.Now);
        }
        store.KeepReply(account, digest, reply);
        return reply;
    }

    byte[] Run(Command command, Call call, Account? account)
    {
        command.Run(call);
        call.Post.RefuseUnread();
        var player = call.Player;
        if (player.UserId != 0)
            Save(player, account);
        else if (account is not null)
            store.Erase(account.UserId);
        return ReplyWriter.Write(call);
    }

    void Save(PlayerRecord player, Account? account)
    {
        var document = player.Save();
        if (account is null || !document.AsSpan().SequenceEqual(account.Document))
            store.Save(player.UserId, player.Mid, document);
    }

    static PlayerRecord Open(Account? account) =>
        account is null ? new PlayerRecord() : PlayerRecord.Open(account.Document);
}
