namespace Lumo;

/// <summary>What a <see cref="HomeDialog"/> puts on a footer button.</summary>
/// <param name="Sprite">One of <see cref="AppDefine.ButtonName"/>.</param>
/// <param name="Action">Without one the button closes the dialog.</param>
public sealed record FooterEntry(string Sprite, Action? Action = null)
{
    /// <summary>For the centre button.</summary>
    public static FooterEntry Close { get; } = new(AppDefine.ButtonName.CenterClose);

    /// <summary>For the centre button.</summary>
    public static FooterEntry Back { get; } = new(AppDefine.ButtonName.CenterBack);

    /// <summary>For the left button.</summary>
    public static FooterEntry SideBack { get; } = new(AppDefine.ButtonName.SideBack);
}
