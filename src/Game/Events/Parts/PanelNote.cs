namespace Lumo;

/// <summary>Says what joining the event puts aside. Who has no panel sheet running doesn't see it.</summary>
public sealed class PanelNote : Component
{
    protected override void OnEnable() => Object.Need<Label>().Enabled = Common.Inst.Data.Mission.CurrentSheetID > 0;
}
