namespace Engine;

/// <summary>What a text is for, which decides how it looks: <c>+ Label style=body</c>.</summary>
public enum TextStyle
{
    None,

    /// <summary>What a window asks or reports, before all that explains it.</summary>
    Message,

    /// <summary>Sentences.</summary>
    Body,

    /// <summary>Small print: hints, dates, remarks.</summary>
    Note,

    /// <summary>The name of a section or a row.</summary>
    Heading,

    /// <summary>Amounts and scores on a light ground.</summary>
    Number,

    /// <summary>White with a line around it, for coloured grounds: buttons, tabs, badges, gauges.</summary>
    Caption,

    /// <summary>A large caption, for the ribbon of a dialog.</summary>
    Title,
}
