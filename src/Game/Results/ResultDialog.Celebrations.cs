using static Lumo.DialogManager;

namespace Lumo;

// The dialogs for a new high score, an overtaken friend and a new level, each of which friends can be told of.
public sealed partial class ResultDialog
{
    IEnumerator<Wait> HiScore()
    {
        var news = new News(
            "ハイスコアの更新を\n友だちに知らせますか？",
            Post: () => NetManager.Inst.PlexonApi.SendTimelineShowOff(Growth.Score),
            "知らせました！",
            OnPosted: static () => SocialKpiData.Send(SocialKpiData.L_RSN_CODE.SHOW_OFF, "")
        );
        yield return Celebrate<ResultHighScoreDialog>(dialog => dialog.Init(_endData), news);
    }

    IEnumerator<Wait> RankUp(PuzzleEndData.RankUpData rankUp)
    {
        var step = new HomeDialog { Center = null };
        yield return step.Open<ResultRankUpDialog>(DIALOGS_PATH + nameof(ResultRankUpDialog), dialog =>
        {
            dialog.OnFinish += () => step.Set(HomeManager.Inst!.FooterController.ButtonCenter, FooterEntry.Close);
            dialog.Setup(rankUp);
        });
    }

    IEnumerator<Wait> GrowthUser()
    {
        var news = new News(
            "レベルアップしたことを\n友だちに知らせますか？",
            Post: () => NetManager.Inst.PlexonApi.SendTimelineLevelUp(Growth.After.LV),
            "知らせました!"
        );
        var celebration = Celebrate<ResultGrowthUserDialog>(dialog => dialog.Init(_endData), news);
        UpdateAP();
        Common.Inst.Attribution.OnLevelUp(Growth.Before.LV, Growth.After.LV);
        yield return celebration;
    }

    /// <summary>Takes over the hearts that a new level has given.</summary>
    void UpdateAP()
    {
        var gained = Growth.APAfterPuzzle - Data.User.AP;
        Data.User.AP = Growth.APAfterPuzzle;
        Header.UpdateAP();
        if (gained > 0)
            Header.SendKpiDataForAP(gained, MoneyKpiData.L_MRSN_CODE.G_LEVEL_UP_REWARD);
    }

    /// <summary>Opens a dialog that stays until the player closes it or has told friends of its news.</summary>
    Routine Celebrate<T>(Action<T> fill, News news)
        where T : BaseDialog
    {
        var step = new HomeDialog { Center = null };
        step.OnAnswer = answer =>
        {
            if (answer == InputType.NO)
                step.Close();
            else if (!MigrationConfirmDialog.OfferToGuest(this))
                Start(Share(news, step));
        };
        return step.Open(DIALOGS_PATH + typeof(T).Name, fill, buttons: DialogType.YES_NO);
    }

    static IEnumerator<Wait> Share(News news, HomeDialog step)
    {
        var question = Prompt.Ask(news.Question);
        yield return question;
        if (!question.IsYes)
            yield break;
        var call = ServerCall.Send(news.Post());
        yield return call;
        if (call.Failed)
            yield break;
        news.OnPosted?.Invoke();
        yield return new HomeDialog().Tell(news.Confirmation);
        step.Close();
    }

    /// <summary>Something that can be posted on the platform's timeline.</summary>
    /// <param name="Post">Queues the command, and returns its connect id.</param>
    sealed record News(string Question, Func<int> Post, string Confirmation, Action? OnPosted = null);
}
