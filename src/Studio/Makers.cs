using Studio.Building;
using Studio.Characters;
using Studio.Motions;
using Studio.Packages;
using Studio.Pictures;
using Studio.Rooms;
using Studio.Skills;
using Studio.Sounds;
using Studio.Stages;
using Studio.Templates;

namespace Studio;

/// <summary>Everything that the studio can make, in the order in which it is made.</summary>
public static class Makers
{
    public static IReadOnlyList<IMaker> All { get; } =
    [
        new CopyMaker(),
        new SoundMaker(),
        new PictureMaker(),
        new SceneMaker(),
        new MovieMaker(),
        new NameCheck(),
        new CharacterMaker(),
        new SkillBoardMaker(),
        new MotionMaker(),
        new FurnitureMaker(),
        new TemplateMaker(),
        new PackageMaker(),
        new ManifestMaker(),
    ];
}
