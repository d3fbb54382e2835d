namespace Server.Features;

/// <summary>How a command takes its price. The reply tells what is left.</summary>
static class Spending
{
    /// <param name="refusal">The code of the command's refusal if the player has too few.</param>
    public static void SpendCoins(this Call call, int price, ResultCode refusal)
    {
        if (!call.Player.Coins.TrySpend(price))
            throw new CommandFailure(refusal, "コインが不足しています");
        call.Reply.AddCoins(call);
    }

    /// <inheritdoc cref="SpendCoins"/>
    public static void SpendOpals(this Call call, int price, ResultCode refusal)
    {
        if (!call.Player.Opals.TrySpend(price))
            throw new CommandFailure(refusal, "オパールが不足しています");
        call.Reply.AddOpals(call);
    }
}
