namespace Engine;

/// <summary>How the letters of a <see cref="TextStyle"/> look.</summary>
sealed record TextLook(float Size, Color Color, bool IsBold = false, bool IsCaption = false)
{
    static readonly Dictionary<TextStyle, TextLook> Styles = new()
    {
        [TextStyle.Message] = new(36, Label.Ink, IsBold: true),
        [TextStyle.Body] = new(30, Label.Ink),
        [TextStyle.Note] = new(24, new Color32(0x80, 0x58, 0x72)),
        [TextStyle.Heading] = new(28, new Color32(0xc4, 0x1f, 0x5e), IsBold: true),
        [TextStyle.Number] = new(36, Label.Ink, IsBold: true),
        [TextStyle.Caption] = new(28, Color.White, IsBold: true, IsCaption: true),
        [TextStyle.Title] = new(40, Color.White, IsBold: true, IsCaption: true),
    };

    public static TextLook? Of(TextStyle style) => Styles.GetValueOrDefault(style);
}
