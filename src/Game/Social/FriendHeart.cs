namespace Lumo;

/// <summary>The way of a heart to a friend, from the question to the word that it has gone.</summary>
static class FriendHeart
{
    /// <param name="onSent">Runs only if the heart has gone, with the seconds until the friend may have another.</param>
    /// <param name="onTold">Runs over the notice that says so.</param>
    public static IEnumerator<Wait> Send(FriendData friend, Action<int> onSent, Action? onTold = null)
    {
        var question = SendHeartConfirmDialog.Ask();
        yield return question;
        if (!question.IsYes)
            yield break;
        var call = ServerCall.Send(NetManager.Inst.Friend.SendHeart(friend.UserID, friend.MID, TakeReply));
        yield return call;
        if (call.Failed)
            yield break;
        HomeManager.Inst!.HeaderController.Refresh();
        SocialKpiData.Send(SocialKpiData.L_RSN_CODE.SEND_PRESENT, friend.MID);
        new HomeDialog().Tell("ハートを送りました");
        onTold?.Invoke();

        void TakeReply(DBResult? result)
        {
            if (result is null)
                return;
            onSent(result.GetValue("SEND_REST_SECONDS", 0));
            Common.Inst.Data.UserBingoData.BingoNetResultHandler(result, forceOpen: false);
        }
    }
}
