namespace Lumo;

/// <summary>The check box by which a player says to see the notices no more today.</summary>
public sealed class DisplayToggle : Component
{
    Toggle? _toggle;

    protected override void OnCreate() => _toggle = Get<Toggle>();

    protected override void OnDestroy()
    {
        if (_toggle is not { IsOn: true })
            return;
        Common.Inst.AppData.NotDisplayingNoticeTime = DateText.Format(Common.Inst.Data.ServerTime);
        Common.Inst.SaveAppData();
    }
}
