namespace Server.Features;

/// <summary>
/// Reports presents that were received all at once. The client reads no bingo card from that command's reply, so a
/// cell that it clears is kept for the next arrival at home, where it can be celebrated.
/// </summary>
sealed class BulkReceiptNews : IHomeNews
{
    public void Tell(Call call)
    {
        if (call.Player.Presents.HasUnreportedReceipt)
            call.Report(Condition.PresentReceived);
        call.Player.Presents.HasUnreportedReceipt = false;
    }
}
