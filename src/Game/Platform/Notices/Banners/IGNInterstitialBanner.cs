namespace Lumo;

/// <summary>A banner that fills the screen, with a switch that sends it away for the rest of the day.</summary>
public sealed class IGNInterstitialBanner : BaseDialog
{
    Action? _hideForToday;

    public Image ImageBanner { get; set; } = null!;
    public Toggle ToggleNotDisplayToday { get; set; } = null!;

    public void Initialize(Sprite picture, Action hideForToday)
    {
        ImageBanner.ShowBanner(picture);
        _hideForToday = hideForToday;
    }

    public void OnButtonClose()
    {
        if (ToggleNotDisplayToday.IsOn)
            _hideForToday?.Invoke();
        Answer(DialogManager.InputType.OK);
    }
}
