namespace Tamrin.Ralto.Tessel;

public sealed partial class ScriptLinkController
{
    /// <summary>A choice.</summary>
    /// <param name="Text">What its button says.</param>
    /// <param name="Label">Where the script goes on.</param>
    public sealed record ScriptLink(string Text, string Label);
}
