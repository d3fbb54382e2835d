using System.Text.Json.Nodes;
using SkiaSharp;
using Studio.Characters;
using Xunit;

namespace Studio.Tests;

/// <summary>What every character of the project must keep to, so that a new one can't spoil the board.</summary>
public sealed class CastTests
{
    /// <summary>Pieces that are more alike than this differ in little but their colour.</summary>
    const float GreatestLikeness = 0.68f;

    static readonly Lineup Cast = new(BuiltContent.Root);

    [Fact]
    public void Any_two_pieces_differ_in_shape_or_marking() =>
        Assert.Empty(
            Cast.Pairs.Where(pair => pair.One.Likeness(pair.Other) > GreatestLikeness)
                .Select(pair => $"{pair.One.Design.Id} and {pair.Other.Design.Id}")
        );

    [Fact]
    public void Another_colour_and_face_do_not_make_another_piece()
    {
        var rabbit = Source("characters/1027.character");
        using var shop = new Workshop()
            .Write("characters/figures", Source("characters/figures"))
            .Write("characters/1.character", rabbit)
            .Write("characters/2.character", rabbit + "\nmain #3070e0\neyes bean 5 7\nmouth grin\n");
        var (pink, blue) = new Lineup(shop.Root).Pairs.Single();
        Assert.True(pink.DiffersInColour(blue, Sight.RedGreen));
        Assert.InRange(pink.Likeness(blue), GreatestLikeness, 1);
    }

    [Fact]
    public void Every_piece_finds_a_board_whose_colours_differ_in_both_sights()
    {
        static bool Differ(PieceLook one, PieceLook other) => Sight.All.All(sight => one.DiffersInColour(other, sight));
        Assert.All(Cast.Pieces, piece =>
        {
            var others = Cast.Pieces.Where(other => Differ(piece, other)).ToList();
            Assert.True(Lineup.CountSets(others, Lineup.Kinds - 1, Differ) > 0, $"{piece.Design.Id} finds none");
        });
    }

    [Theory]
    [InlineData("#d05040", "#509030", true, false)]
    [InlineData("#ffd020", "#3070e0", true, true)]
    [InlineData("#ffd020", "#f8d838", false, false)]
    public void Red_and_green_of_one_lightness_are_lost_in_red_green_sight(
        string one,
        string other,
        bool inNormal,
        bool inRedGreen
    ) =>
        Assert.Equal(
            [inNormal, inRedGreen],
            Sight.All.Select(sight =>
                sight.Distance(SKColor.Parse(one), SKColor.Parse(other)) >= PieceLook.ClearDistance
            )
        );

    [Fact]
    public void The_server_knows_each_body_and_the_colours_that_its_piece_shows() => Assert.All(Cast.Pieces, piece =>
        {
            var design = piece.Design;
            var row = JsonNode.Parse(Source($"master/characters/{design.Id}.json"))!;
            SKColor Colour(string name) => SKColor.Parse((string)row["colours"]![name]!);
            Assert.Equal($"{design.Body}", (string)row["body"]!, ignoreCase: true);
            Assert.Equal(design.Sub, Colour("sub"));
            Assert.True(
                Sight.Normal.Distance(Colour("main"), piece.Colour) < PieceLook.ClearDistance / 2,
                $"the piece of {design.Id} is {piece.Colour}"
            );
        });

    [Fact]
    public void Every_character_has_its_own_eyes_and_its_own_motion()
    {
        Assert.Distinct(Cast.Pieces.Select(piece => piece.Design.Face.Eyes));
        Assert.Distinct(Cast.Pieces.Select(piece => Source($"motions/{piece.Design.Id}/action_15.motion")));
    }

    static string Source(string path) => File.ReadAllText(Path.Combine(BuiltContent.Root, "content", path));
}
