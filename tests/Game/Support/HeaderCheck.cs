using static Lumo.HeaderController;

namespace Game.Tests;

/// <summary>
/// Holds home's header against what the game knows of the player while a test runs. A difference that stays counts as a
/// logged error: somebody has changed the player's things without refreshing the header.
/// </summary>
sealed class HeaderCheck
{
    /// <summary>
    /// The longest that the header is meant to lag: after a play, the gains show for a second and a half before they fly
    /// there.
    /// </summary>
    const int FramesOfGrace = 100;

    /// <summary>The last frame without a difference.</summary>
    int _agreedAt;

    static DataAdapter Data => Common.Inst.Data;

    /// <returns>Whether there is a difference that may still go by itself.</returns>
    public bool Look()
    {
        if (FindDifference() is not { } difference)
            _agreedAt = Time.FrameCount;
        else if (Time.FrameCount - _agreedAt < FramesOfGrace)
            return true;
        else
            FreshStart.NoteError($"{difference}: HeaderController.Refresh() is missing");
        return false;
    }

    /// <summary>None while something is still on its way, from the server or to the header.</summary>
    static string? FindDifference()
    {
        if (HomeManager.Inst is not { HeaderController: { IsCounting: false } header })
            return null;
        if (SceneChanger.Inst.IsLoading || NetManager.Inst.IsLoading)
            return null;
        var (user, coins, opals) = (Data.User, Data.UserSecondCoin.Total, Data.UserFirstCoin.Total);
        var rate = header.Object.Need<Image>("ImageEXPRate").FillAmount;
        (string What, string Shown, string Owned)[] figures =
        [
            ("level", Text("TextLVNum"), $"{user.LV}"),
            ("experience", $"{rate}", $"{user.ExpRate}"),
            ("coins", Text("TextCoin"), $"{Math.Min(coins, VISUAL_SECOND_COIN_MAX):N0}"),
            ("opals", Text("TextOpal"), $"{Math.Min(opals, VISUAL_FIRST_COIN_MAX):N0}"),
            ("hearts", Hearts(), user.AP > 5 ? $"＋{user.AP - 5:N0}" : $"{user.AP}"),
            ("presents", Presents(), user.MailNum > 99 ? "99+" : $"{user.MailNum}"),
        ];
        return figures
            .Where(static figure => figure.Shown != figure.Owned)
            .Select(static figure => $"The header shows {figure.What} {figure.Shown} and not {figure.Owned}")
            .FirstOrDefault();

        string Text(string name) => header.Object.Need<Label>(name).Text;

        string Hearts() =>
            Text("TextAP") is ['＋', ..] more
                ? more
                : $"{header.Object.GetAll<HeaderHeart>().Count(static h => h.IsFull)}";

        string Presents() => header.Object.Need("ImageMailBadge").Active ? Text("TextMailNum") : "0";
    }
}
