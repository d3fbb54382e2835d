using Studio.Building;
using Studio.Characters;
using Studio.Motions;
using Studio.Packages;
using Studio.Sounds;

namespace Studio;

/// <summary>Everything that the studio can make, in the order in which it is made.</summary>
public static class Makers
{
    public static IReadOnlyList<IMaker> All { get; } =
    [
        new CopyMaker(),
        new CharacterMaker(),
        new MotionMaker(),
        new SoundMaker(),
        new PackageMaker(),
        new ManifestMaker(),
    ];
}
