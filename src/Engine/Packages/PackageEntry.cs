namespace Engine;

/// <summary>One package as the manifest lists it.</summary>
public sealed record PackageEntry(string Name, string Hash, IReadOnlyList<string> Dependencies);
