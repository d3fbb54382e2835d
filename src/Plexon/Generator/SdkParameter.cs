namespace Plexon.Generator;

sealed record SdkParameter(SdkType Type, string Name)
{
    /// <summary>The caller may leave it out, which is an overload of its own.</summary>
    public bool IsOptional { get; init; }

    /// <summary>Set when the parameter is where the answer goes.</summary>
    public SdkCallback? Callback { get; init; }
}
