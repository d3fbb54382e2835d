namespace Plexon.Generator;

/// <summary>The form of an answer that comes later: a flag, the results and an error, or the results only.</summary>
sealed record SdkCallback(SdkLine Line, string Name, bool IsPlain, List<SdkParameter> Results)
{
    public string Delegate => Name + "Delegate";

    /// <summary>The native function that the answer is given to.</summary>
    public string Wire
    {
        get
        {
            var results = Results.Select(result => result.Type.Wire);
            string[] all = IsPlain ? [.. results, "nint", "void"] : ["int", .. results, "nint", "nint", "void"];
            return $"delegate* unmanaged<{string.Join(", ", all)}>";
        }
    }
}
