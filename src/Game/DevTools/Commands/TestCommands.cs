/*
 * Builds its buttons from the Commands table in OnStart, and each click starts Run for its entry.
 * Run opens the access, sends the command, fetches the master data again and then writes the
 * outcome or the error code. Deleting the account takes the same path, but only after a
 * confirmation, and closes the access afterwards.
 */
namespace Lumo;

/// <summary>A button for each shortcut that changes the player's account. It says what has happened.</summary>
public sealed class TestCommands : Component
{
    /// <summary>
    /// The entries are shared and hold no accessor; Run passes the current one at the time of
    /// sending. A new entry needs nothing else to get its button.
    /// </summary>
    static readonly TestCommand[] Commands =
    [
        new("chargeCoin", "コインを ふやす", "コインが 100,000、オパールが 100 ふえました", static title =>
            title.ChargeCoin()
        ),
        new("resetCoin", "コインを もどす", "コインと オパールが はじめの かずです", static title => title.ResetCoin()),
        new("setUserLV100", "レベルを 100に", "レベルが 100です", static title => title.UserLevel100()),
        new("resetUserLV", "レベルを 1に", "レベルが 1です", static title => title.UserLevelReset()),
        new("addAllCharacter", "みんな なかまに", "むにょらが ぜんいん います", static title =>
            title.UserCharacterRelease()
        ),
        new("setCharacterStatusMax", "むにょらを さいだいに", "レベルと スキルが さいだいです", static title =>
            title.UserCharacterStatusMax()
        ),
        new("resetCharacterStatus", "むにょらを もどす", "レベルと スキルが 1です", static title =>
            title.UserCharacterStatusReset()
        ),
        new("resetUserGift", "ギフトを もどす", "きょうの ギフトが また あります", static title =>
            title.UserGiftReset()
        ),
        new("resetVisitor", "おきゃくさん", "おきゃくさんが かわりました", static title => title.VisitorReset()),
        new("clearBingo", "ビンゴを クリア", "ビンゴが ぜんぶ おわりました", static title => title.UserBingoClear()),
        new("resetBingo", "ビンゴを もどす", "ビンゴが はじめからです", static title => title.UserBingoReset()),
        new("loginBonusToNextDay", "ログイン つぎのひ", "つぎの ログインは あたらしい ひです", static title =>
            title.LoginBonusToNextDay()
        ),
        new("resetLoginBonus", "ログイン 1にちめ", "つぎの ログインは 1にちめです", static title =>
            title.ResetLoginBonus()
        ),
        new("vipLoginBonusBuy", "VIPパックを かう", "VIPパックを かいました", static title => title.VipLoginBonusBuy()),
        new("vipLoginBonusToNextDay", "VIP つぎのひ", "VIPの ボーナスが また もらえます", static title =>
            title.VipLoginBonusToNextDay()
        ),
        new("resetRankingScoreReward", "ランキングのごほうび", "しゅうの ごほうびが また もらえます", static title =>
            title.ResetRankingScoreReward()
        ),
    ];

    /// <summary>
    /// Stands outside the table so that the loop makes no button for it, which would skip the
    /// question in DeleteAccount.
    /// </summary>
    static readonly TestCommand Deletion = new(
        "deleteAccount",
        "アカウントを けす",
        "アカウントが なくなりました",
        static title => title.DeleteAccount()
    );

    public SceneObject Buttons { get; set; } = null!;
    public Template ButtonTemplate { get; set; } = null!;

    /// <summary>Says what the last command has done.</summary>
    public Label Outcome { get; set; } = null!;

    public void OnDeleteAccount() => Start(DeleteAccount());

    protected override void OnStart()
    {
        foreach (var (index, command) in Commands.Index())
        {
            var button = ButtonTemplate.Create(Buttons);
            // Puts the buttons in the table's order, ahead of children that Buttons already has.
            button.SiblingIndex = index;
            button.Name = button.Need<Label>("Op").Text = command.Op;
            button.Need<Label>("Name").Text = command.Name;
            // The loop variable is new in each round, so each button keeps its own command.
            button.Need<Button>().Clicked.Add(() => Start(Run(command)));
        }
    }

    /// <summary>Whoever has deleted the account gets a new one first.</summary>
    IEnumerator<Wait> Run(TestCommand command)
    {
        // Held over all the waits below and disposed when the routine ends.
        using var busy = new Busy();
        // Clears the last message, which could otherwise be taken for this command's result while
        // it is still under way.
        Outcome.Text = "";
        yield return PackageAccess.Open();
        // Sent only once Open has finished. The call is kept in a variable because its result is
        // read after the next request.
        var call = ServerCall.Send(command.Send(NetManager.Inst.Title));
        yield return call;
        // Home asks for all that may have changed, but for opals and coins.
        yield return ServerCall.SendQuietly(NetManager.Inst.Title.GetMasterData());
        // Written last, so the message appears when the refreshed data has been waited for. A
        // failure shows the command's name with the code as a number.
        Outcome.Text = call.Failed ? $"{command.Name}: エラー {(int)call.Code}" : command.Outcome;
    }

    IEnumerator<Wait> DeleteAccount()
    {
        var question = Prompt.Ask("アカウントを けしますか？\nもう もどせません");
        yield return question;
        // Any answer but yes ends here, before anything is sent.
        if (!question.IsYes)
            yield break;
        // Waits for the whole of Run, which opens the access itself and needs it for two requests;
        // closing earlier would cut in between them.
        yield return Start(Run(Deletion));
        PackageAccess.Close();
    }
}
