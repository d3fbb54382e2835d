using System.Numerics;
using Engine;
using Xunit;

namespace Studio.Tests;

public sealed class CharacterTests
{
    [Theory]
    [InlineData(0, 2)]
    [InlineData(0.2f, 2.4f)]
    [InlineData(0.8f, 2)]
    [InlineData(-0.2f, 3)]
    public void The_face_lies_on_the_surface_of_its_part(float taper, float fullness)
    {
        var part = new ShapePart(
            "body",
            new(0.1f, 0.3f, 0),
            new(0.4f, 0.3f, 0.35f),
            Vector3.Zero,
            taper,
            fullness,
            0,
            PartKind.Part
        );
        for (var height = -0.8f; height <= 0.8f; height += 0.2f)
        for (var around = 0.55f; around < 0.95f; around += 0.1f)
        {
            var point = part.PointAt(height, around);
            Assert.Equal(point.Z, part.FrontAt(point.X, point.Y)!.Value, 0.002f);
        }
        Assert.Null(part.FrontAt(0.6f, 0.3f));
    }

    [Theory]
    [InlineData("eyes oval 9 9 apart=48", "has a face too large for its sheet")]
    [InlineData("part head 0 0 0.1  0.9 0.2 0.2", "has a head too large for the board")]
    [InlineData("joined nose 0 0 0  0.1 0.1 0.1", ":5: the body has no bone \"nose\"")]
    [InlineData("eyes wonky 5 5", ":5: no eyes \"wonky\"")]
    public void A_design_that_cannot_be_shown_is_refused(string line, string complaint)
    {
        using var shop = new Workshop()
            .Write(
                "characters/figures",
                "body A\nbone head - 0 0.4 0\npart head 0 0 0  0.4 0.4 0.4\nface head 0 0  0.7 0.45"
            )
            .Write("characters/1234.character", $"body A\nmain pink\nsub white\naccent rose\n{line}");
        Assert.Contains(complaint, Assert.Single(shop.Build()));
    }

    [Fact]
    public void A_character_has_its_figure_face_pictures_and_settings_in_two_packages()
    {
        using var shop = new Workshop()
            .Write(
                "characters/figures",
                """
                body A
                bone body - 0 0 0
                bone armL body -0.4 0.1 0
                part body 0 0.4 0  0.4 0.4 0.4
                face body 0 0.4  0.7 0.45
                part armL 0 0 0  0.1 0.1 0.1  turn=20
                """
            )
            .Write("characters/1234.character", "body A\nmain pink\nsub white\naccent rose\nmouth cat\n");
        Assert.Empty(shop.Build());

        var shape = CharacterShape.Parse(
            File.ReadAllText(Path.Combine(shop.Built, "parts/character_1234_3d/Character1234.shape"))
        );
        Assert.Equal(["body", "armL", "armR"], shape.Bones.Select(bone => bone.Name));
        Assert.Equal((-20, 0.4f), (shape.Parts[2].Turn.Z, shape.Bones[2].Place.X));
        Assert.NotEmpty(shop.Read("parts/character_1234_3d/cha_a_1_1234_eye.png"));
        var pictures = SpritePlace.ReadList(
            File.ReadAllText(Path.Combine(shop.Built, "parts/character_1234_2d/piece_1234.sheet"))
        );
        Assert.Equal(
            [
                "ui_charaicon_home",
                "ui_charaicon_large",
                "ui_charaicon_middle",
                "ui_charaicon_puzzle",
                "ui_charaicon_small",
            ],
            pictures.Select(picture => picture.Name)
        );
    }
}
