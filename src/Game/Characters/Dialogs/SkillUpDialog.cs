namespace Lumo;

/// <summary>Asks how many skill tickets to spend, and shows the skill as it is and as they would make it.</summary>
public sealed class SkillUpDialog : BaseDialog
{
    public const string PATH = "Screens/Character/Dialogs/SkillUpDialog";

    const int MaxTicketsShown = 9999;

    /// <summary>A held button steps slowly at first, and then quickly.</summary>
    const float SlowStepSeconds = 0.3f;
    const float QuickStepSeconds = 0.1f;
    const float SecondsUntilQuick = 1;

    SkillUpPlan _plan = null!;
    float _secondsHeld;
    float _secondsSinceStep;

    public SkillPanel Before { get; set; } = null!;
    public SkillPanel After { get; set; } = null!;
    public Label TextTicketCount { get; set; } = null!;
    public Label TextTicketMaxCount { get; set; } = null!;
    public LongTap ButtonDecrement { get; set; } = null!;
    public LongTap ButtonIncrement { get; set; } = null!;
    public ButtonController ButtonYes { get; set; } = null!;

    /// <summary>The plan takes the player's choice.</summary>
    public void Init(SkillUpPlan plan)
    {
        _plan = plan;
        TextTicketMaxCount.Text = $"/{Math.Min(plan.Tickets, MaxTicketsShown):N0}";
        // The two buttons click only when they change the amount.
        ButtonDecrement.Object.Need<ButtonController>().SetSEType(ButtonController.SEType.NONE);
        ButtonIncrement.Object.Need<ButtonController>().SetSEType(ButtonController.SEType.NONE);
        Before.Show(plan.Character, plan.BeforeLVRatio);
        UpdateInfo();
    }

    public void OnButtonDecrement() => Step(-1);

    public void OnButtonIncrement() => Step(1);

    protected override void OnUpdate()
    {
        if (!ButtonDecrement.Pressed && !ButtonIncrement.Pressed)
        {
            (_secondsHeld, _secondsSinceStep) = (0, 0);
            return;
        }
        _secondsHeld += Time.Delta;
        _secondsSinceStep += Time.Delta;
        if (_secondsSinceStep < (_secondsHeld < SecondsUntilQuick ? SlowStepSeconds : QuickStepSeconds))
            return;
        _secondsSinceStep = 0;
        Step(ButtonDecrement.Pressed ? -1 : 1);
    }

    void Step(int by)
    {
        var (before, levelBefore) = (_plan.UseTicketAmount, (int)_plan.AfterLVRatio);
        _plan.UseTicketAmount += by;
        if (_plan.UseTicketAmount == before)
            return;
        SoundManager.Inst.PlaySE(AppDefine.SE.DICISION);
        UpdateInfo();
        if ((int)_plan.AfterLVRatio > levelBefore)
            After.Growth.Animator?.SetTrigger("lvUp");
    }

    void UpdateInfo()
    {
        TextTicketCount.Text = $"{_plan.UseTicketAmount}";
        After.Show(_plan.Character, _plan.AfterLVRatio);
        ButtonYes.SetEnabled(_plan.UseTicketAmount > 0);
    }
}
