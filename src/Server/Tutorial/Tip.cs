namespace Server.Features;

/// <summary>A line of advice, or a picture from a package, for the time that a scene loads.</summary>
public sealed class Tip
{
    public required TipPlace Place { get; init; }

    public EventKind Event { get; init; }

    public string Text { get; init; } = "";

    /// <summary>The package that holds the picture; none for a line of text.</summary>
    public string Picture { get; init; } = "";

    public Reply AsReply(int number) =>
        new()
        {
            ["ID"] = number,
            ["TYPE"] = (int)Place,
            ["SUB_TYPE"] = (int)Event,
            ["IS_IMAGE"] = (Picture.Length > 0).AsFlag(),
            ["FILE_NAME"] = Picture,
            ["COMMENT"] = Text,
        };
}
