using Studio.Building;
using Studio.Packages;

namespace Studio;

/// <summary>Everything that the studio can make, in the order in which it is made.</summary>
public static class Makers
{
    public static IReadOnlyList<IMaker> All { get; } = [new CopyMaker(), new Studio.Characters.CharacterMaker(), new PackageMaker(), new ManifestMaker()];
}
