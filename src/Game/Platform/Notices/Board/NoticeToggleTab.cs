namespace Lumo;

/// <summary>A tab of the notice board.</summary>
public sealed class NoticeToggleTab : Component
{
    Toggle _toggle = null!;

    public string Category { get; set; } = IGNDialog.All;

    public void SwitchOn() => _toggle.IsOn = true;

    protected override void OnCreate()
    {
        _toggle = Object.Need<Toggle>();
        _toggle.Changed.Add(NotifyButton);
    }

    void NotifyButton(bool isOn)
    {
        if (!isOn)
            return;
        SoundManager.Inst.PlaySE(AppDefine.SE.DICISION);
        Object.SiblingIndex = int.MaxValue;
        Object.GetInParents<IGNDialog>()?.ChangeCategory(Category);
    }
}
