using static Lumo.UserLoginBonusData;

namespace Lumo;

/// <summary>
/// What both login bonuses show: a panel for each day, the leader who cheers as today's stamp comes down, and below
/// them today's reward, which gives way to tomorrow's.
/// </summary>
public abstract class StampCardDialog : BaseDialog
{
    const string TomorrowCaption = "明日はこちらをプレゼント";
    const float CheerSeconds = 0.5f;
    const float BowFade = 0.3f;

    StampCardDay? _today;
    Routine? _leaderLoading;
    bool _isPerformanceFinished;

    public CharacterStand CharacterRoot { get; set; } = null!;

    /// <summary>The card's own, or its campaign's. None if the campaign's pictures couldn't be loaded.</summary>
    protected StampCardBottom? Bottom { get; set; }

    protected static UserLoginBonusData Bonuses => Common.Inst.Data.UserLoginBonusData;

    /// <summary>None if no further day follows.</summary>
    protected abstract LoginBonus? Tomorrow { get; }

    /// <summary>The leader cheers, the stamp comes down, and the footer's button appears.</summary>
    public IEnumerator<Wait> LoginBonusPerformance()
    {
        if (_today is not null)
            yield return Start(CharacterPerformance());
        yield return Start(StampToday());
        Bottom?.Caption.Object.Show();
        _isPerformanceFinished = true;
        HomeManager.Inst?.FooterController.ButtonCenter.Object.Show();
    }

    /// <summary>Reveals tomorrow's reward; false while today's stamp is still on its way.</summary>
    public bool OnChangeBottomMessage(bool isOpenedByButton)
    {
        if (!_isPerformanceFinished && !isOpenedByButton)
            return false;
        Bottom?.Caption.Object.Show();
        if (Tomorrow is { } tomorrow)
            Bottom?.Turn(TomorrowCaption, tomorrow);
        return true;
    }

    /// <summary>Fills the panels "Day1" and on. Days before today have their stamp.</summary>
    /// <param name="today">Counted from 1.</param>
    protected void ShowDays(List<LoginBonus> days, int today, bool isOpenedByButton)
    {
        _leaderLoading = CharacterRoot.Show(Common.Inst.Data.MainCharacter?.ID ?? 0, isShowLoadingIcon: false);
        for (var number = 1; number <= days.Count; number++)
        {
            if (_window.Find($"Day{number}")?.Get<StampCardDay>() is not { } panel)
                continue;
            panel.Show(number, days[number - 1], isStamped: number < today || (number == today && isOpenedByButton));
            if (number != today)
                continue;
            _today = panel;
            panel.MarkAsToday();
            Bottom?.Show(days[number - 1]);
        }
        if (isOpenedByButton)
            OnChangeBottomMessage(isOpenedByButton: true);
    }

    protected IEnumerator<Wait> StampToday()
    {
        if (_today is not null)
            yield return Start(_today.Stamp());
    }

    IEnumerator<Wait> CharacterPerformance()
    {
        yield return _leaderLoading!;
        if (CharacterRoot.Character?.Object?.GetInChildren<Animator>() is not { } leader)
            yield break;
        leader.Play("action_09_loop");
        yield return Wait.Seconds(CheerSeconds);
        leader.CrossFade("action_07_end", BowFade);
        yield return Wait.Seconds(BowFade);
        yield return new WaitForAnimation(leader);
        leader.CrossFade(CharacterRoot.Motion, 0.1f);
    }
}
