using Engine;
using SkiaSharp;
using Studio.Pictures;
using Xunit;

namespace Studio.Tests;

public sealed class PictureTests
{
    [Theory]
    [InlineData(0x7fd8be)]
    [InlineData(0x8ecbff)]
    [InlineData(0xffd766)]
    [InlineData(0xff8fab)]
    [InlineData(0xb79cf2)]
    public void A_pastel_gets_a_face_and_an_ink_of_its_own_hue_that_white_stands_out_from(int rgb)
    {
        var colour = Palette.Rgb(rgb);
        var candy = Candy.Of(colour);
        Assert.True(candy.Body.ContrastTo(SKColors.White) > 1.2f * colour.ContrastTo(SKColors.White));
        Assert.True(candy.Ink.ContrastTo(SKColors.White) >= 7);
        foreach (var dark in (SKColor[])[candy.Ink, colour.Inked()])
        {
            dark.ToHsv(out var hue, out var saturation, out _);
            Assert.InRange(MathF.IEEERemainder(hue - colour.Hue, 360), -25, 25);
            Assert.InRange(saturation, 60, 100);
        }
    }

    [Theory]
    [InlineData("め", 2)]
    [InlineData("る", 1)]
    [InlineData("あ", 2)]
    public void The_loops_of_a_buttons_letters_stay_open(string letter, int loops)
    {
        Assert.SkipUnless(
            FontFiles.All.Any(file => file.Contains("Mplus2-")),
            "This machine lacks the game's own font."
        );
        using var bitmap = new SKBitmap(60, 60);
        using var canvas = new SKCanvas(bitmap);
        canvas.DrawCaption(letter, SKRect.Create(60, 60), 40, SKColors.White, SKColors.Black);

        // All dark areas but one are loops; a loop of eight pixels is still two at half size.
        Assert.Equal(1 + loops, DarkAreasOf(bitmap).Count(pixels => pixels >= 8));
    }

    [Fact]
    public void A_tall_sheet_is_split_into_pages_that_the_game_reads_as_one()
    {
        var names = Enumerable.Range(0, 9).Select(i => $"ui_plate_{i}").ToList();
        using var shop = new Workshop().Write(
            "pictures/ui_tall.sprites",
            string.Concat(names.Select(name => $"badge {name} 1100x600 sky\n")) + "window ui_window pink"
        );
        Assert.Empty(shop.Build());

        Runtime.Start(new FolderSource(Path.Combine(shop.Built, "resources")));
        var sprites = Resources.Load<SpriteSheet>("ui_tall")!.Sprites;
        Assert.Equal([.. names, "ui_window"], sprites.Select(sprite => sprite.Name));
        Assert.All(sprites, sprite => Assert.InRange(sprite.Texture.Height, 1, 2048));
        var window = Resources.Load<Engine.Sprite>("ui_window");
        Assert.Same(sprites[^1], window);
        Assert.True(window is { Ink: not null, Repeats: true, Overhang: > 0 });
    }

    /// <summary>The sizes of the areas that aren't white, in pixels.</summary>
    static IEnumerable<int> DarkAreasOf(SKBitmap bitmap)
    {
        var (pixels, width) = (bitmap.Pixels, bitmap.Width);
        var dark = Enumerable.Range(0, pixels.Length).Where(i => pixels[i].Red < 128).ToHashSet();
        while (dark.Count > 0)
        {
            List<int> area = [dark.First()];
            dark.Remove(area[0]);
            for (var i = 0; i < area.Count; i++)
                area.AddRange(((int[])[area[i] - 1, area[i] + 1, area[i] - width, area[i] + width]).Where(dark.Remove));
            yield return area.Count;
        }
    }
}
