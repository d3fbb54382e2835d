using System.Text.Json;
using System.Web;
using Server.Features;

namespace Game.Tests;

/// <summary>
/// Follows every command on its way. It books what each changes in the server's record of the player, and fails the test
/// when a reply tells another balance than is stored.
/// </summary>
sealed class Ledger(TestGame game)
{
    readonly Dictionary<string, (int Count, int Coins, int Opals, int Hearts)> _accounts = [];

    /// <summary>Whether commands are carried out without an answer.</summary>
    public bool LosesReplies
    {
        get;
        set => (field, HasLostReply) = (value, false);
    }

    /// <summary>Whether that has happened.</summary>
    public bool HasLostReply { get; private set; }

    /// <summary>A line for each command that has moved anything.</summary>
    public IEnumerable<string> Accounts =>
        from account in _accounts
        let sums = account.Value
        where (sums.Coins, sums.Opals, sums.Hearts) != default
        orderby sums.Coins
        select $"{account.Key}, {sums.Count} times: {sums.Coins} coins, {sums.Opals} opals, {sums.Hearts} hearts";

    /// <summary>To be called after each start of the game, which begins with a new line.</summary>
    public void Follow() => Download.Line = new Clerk(this);

    PlayerRecord? Read(string mid)
    {
        var player = Task.Run(() => game.Server!.ReadPlayer(mid)).Result;
        player?.Hearts.Recover(Time.Date);
        return player;
    }

    void Book(string command, PlayerRecord before, PlayerRecord after)
    {
        var account = _accounts.GetValueOrDefault(command);
        _accounts[command] = (
            account.Count + 1,
            account.Coins + after.Coins.Total - before.Coins.Total,
            account.Opals + after.Opals.Total - before.Opals.Total,
            account.Hearts + after.Hearts.Count - before.Hearts.Count
        );
    }

    /// <summary>Not every reply tells every balance.</summary>
    static void Compare(string command, JsonElement reply, PlayerRecord stored)
    {
        Check(TotalOf("USER_SECOND_COIN"), stored.Coins.Total, "coins");
        Check(TotalOf("USER_FIRST_COIN"), stored.Opals.Total, "opals");
        Check(Find(reply, "AP"), stored.Hearts.Count, "hearts");

        JsonElement? TotalOf(string purse) => Find(reply, purse) is { } found ? Find(found, "TOTAL") : null;

        void Check(JsonElement? told, int balance, string what)
        {
            if (told is { } number && number.GetInt32() != balance)
                FreshStart.NoteError($"{command} tells of {number} {what}, and {balance} are stored.");
        }
    }

    static JsonElement? Find(JsonElement map, string key) =>
        map.ValueKind == JsonValueKind.Object && map.TryGetProperty(key, out var value) ? value : null;

    sealed class Clerk(Ledger ledger) : DelegatingHandler(Download.Line)
    {
        protected override async Task<HttpResponseMessage> SendAsync(
            HttpRequestMessage request,
            CancellationToken cancel
        )
        {
            if (request.Content is null)
                return await base.SendAsync(request, cancel);
            var form = HttpUtility.ParseQueryString(await request.Content.ReadAsStringAsync(cancel));
            var (command, mid) = ($"{form["c"]}/{form["f"]}", form["MID"] ?? "");
            var before = ledger.Read(mid);
            var response = await base.SendAsync(request, cancel);
            if (ledger.LosesReplies)
            {
                ledger.HasLostReply = true;
                throw new HttpRequestException("The power has failed.");
            }
            if (before is null || ledger.Read(mid) is not { } after)
                return response;
            ledger.Book(command, before, after);
            await response.Content.LoadIntoBufferAsync(cancel);
            using var reply = JsonDocument.Parse(await response.Content.ReadAsByteArrayAsync(cancel));
            if (Find(reply.RootElement, "RESULT") is { } result)
                Compare(command, result, after);
            return response;
        }
    }
}
