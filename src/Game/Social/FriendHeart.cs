namespace Lumo;

/// <summary>The way of a heart to a friend, from the question to the word that it has gone.</summary>
static class FriendHeart
{
    const string SentNotice = "Screens/Friend/Dialogs/HeartSentNotice";
    const string Sound = "se_heart_sent";

    /// <param name="onSent">Runs only if the heart has gone, with the seconds until the friend may have another.</param>
    public static IEnumerator<Wait> Send(FriendData friend, Action<int> onSent)
    {
        SoundManager.Inst.PreloadForScene(Sound);
        var question = SendHeartConfirmDialog.Ask(friend);
        yield return question;
        if (!question.IsYes)
            yield break;
        var call = ServerCall.Send(NetManager.Inst.Friend.SendHeart(friend.UserID, friend.MID, TakeReply));
        yield return call;
        if (call.Failed)
            yield break;
        HomeManager.Inst!.HeaderController.Refresh();
        SocialKpiData.Send(SocialKpiData.L_RSN_CODE.SEND_PRESENT, friend.MID);
        yield return new HomeDialog().Celebrate(
            SentNotice,
            "ハートを送りました",
            Sound,
            "Screens/Friend/HeartShower",
            notice => notice.Object.Need<CharacterPicture>("Receiver").Show(friend.MainCharacterID)
        );
        BingoDialog.ShowNews();

        void TakeReply(DBResult? result)
        {
            if (result is null)
                return;
            onSent(result.GetValue("SEND_REST_SECONDS", 0));
            Common.Inst.Data.UserBingoData.BingoNetResultHandler(result, forceOpen: false);
        }
    }
}
