namespace Lumo;

/// <summary>The way of a heart to a friend, from the question to the word that it has gone.</summary>
static class FriendHeart
{
    const string SentNotice = "Screens/Friend/Dialogs/HeartSentNotice";
    const string Sound = "se_heart_sent";

    /// <param name="onSent">
    /// Runs only if the heart has gone. It gets the seconds until the friend may have another, and the reply's result.
    /// </param>
    public static IEnumerator<Wait> Send(int friendUserID, string friendMID, Action<int, DBResult> onSent)
    {
        SoundManager.Inst.PreloadForScene(Sound);
        var question = SendHeartConfirmDialog.Ask();
        yield return question;
        if (!question.IsYes)
            yield break;
        var call = ServerCall.Send(NetManager.Inst.Friend.SendHeart(friendUserID, friendMID, TakeReply));
        yield return call;
        if (call.Failed)
            yield break;
        SocialKpiData.Send(SocialKpiData.L_RSN_CODE.SEND_PRESENT, friendMID);
        yield return new HomeDialog().Celebrate(SentNotice, "ハートを送りました", Sound, "Screens/Friend/HeartShower");

        void TakeReply(DBResult? result)
        {
            if (result is not null)
                onSent(result.GetValue("SEND_REST_SECONDS", 0), result);
        }
    }
}
