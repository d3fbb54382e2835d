namespace Server.Features;

/// <summary>Currencies, hearts, items and rewards as the client reads them.</summary>
static class PlayerReplies
{
    static Reply AsReply(this Purse purse) =>
        new()
        {
            ["TOTAL"] = purse.Total,
            ["PAID_COIN"] = purse.Paid,
            ["FREE_COIN"] = purse.Free,
        };

    public static void AddOpals(this Reply reply, Call call) => reply["USER_FIRST_COIN"] = call.Player.Opals.AsReply();

    public static void AddCoins(this Reply reply, Call call) => reply["USER_SECOND_COIN"] = call.Player.Coins.AsReply();

    /// <summary>The four keys about hearts, which the client always reads together.</summary>
    public static void AddHearts(this Reply reply, Call call)
    {
        var hearts = call.Player.Hearts;
        hearts.Recover(call.Now);
        reply["AP"] = hearts.Count;
        reply["AP_TIME"] = (hearts.Count >= Hearts.Full ? call.Now : hearts.Since).AsText();
        reply["AP_RECOVER_REST_TIME"] = hearts.RestSeconds(call.Now);
        reply["AP_RECOVER_SECOND"] = Hearts.SecondsPerHeart;
    }

    public static Reply[] Items(Call call) =>
        [
            .. call
                .Player.Items.Where(item => item.Value > 0 && call.Master.Items.ContainsKey(item.Key))
                .Select(item => Item(call, item.Key)),
        ];

    /// <summary>The address of a profile picture: the face of a character.</summary>
    public static string Portrait(this Call call, int character) => call.PictureUrl($"characters/{character}");

    public static Reply Item(Call call, int id)
    {
        var item = call.Master.Items[id];
        return new()
        {
            ["ITEM_ID"] = id,
            ["AMOUNT"] = call.Player.Items[id],
            ["NAME"] = item.Name,
            ["NAME_ROMA"] = item.Roma,
            ["DETAIL"] = item.Detail,
        };
    }

    /// <summary>Adds the keys of a reward, each behind the prefix.</summary>
    public static Reply With(this Reply reply, string prefix, Reward reward)
    {
        foreach (var (key, value) in reward.AsReply())
            reply[prefix + key] = value;
        return reply;
    }
}
