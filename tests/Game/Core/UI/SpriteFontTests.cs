using SkiaSharp;
using Xunit;

namespace Game.Tests;

public sealed class SpriteFontTests : WidgetTest
{
    static readonly Texture Texture = new(8, 8);

    static readonly SpriteFontMap Digits = new()
    {
        Name = "digits",
        FontKeys = "0123456789",
        FontSprites = [.. Enumerable.Range(0, 10).Select(i => new Sprite($"{i}", Texture, default, default, default))],
    };

    /// <summary>A dot stands for an empty slot.</summary>
    [Theory]
    [InlineData("LEFT", "42", "42...", 0)]
    [InlineData("RIGHT", "42", "...42", 0)]
    [InlineData("CENTER_FROM_LEFT", "42", "42...", 0.75f)]
    [InlineData("CENTER_FROM_RIGHT", "42", "...42", -0.75f)]
    [InlineData("CENTER_FROM_LEFT", "7", "7....", 1)]
    [InlineData("CENTER_FROM_LEFT", "", ".....", 0)]
    [InlineData("LEFT", "1234567", "12345", 0)]
    [InlineData("LEFT", "1x3", "1.3..", 0)]
    public void A_text_fills_the_slots_from_its_side(string align, string text, string expected, float middle)
    {
        var font = Font(align, 0.5f);
        font.Text = text;
        Frame();
        Assert.Equal(expected, Shown(font));
        Assert.Equal(middle, font.Place.LocalPosition.X, 0.001f);
    }

    [Fact]
    public void Widths_repeat_and_end_with_the_last_one_from_the_right()
    {
        float[] Places(string align) =>
            [.. Font(align, 1, 2).Object.Children.Select(glyph => glyph.Place.LocalPosition.X)];

        Assert.Equal([-3, -1.5f, 0, 1.5f, 3], Places("LEFT"));
        Assert.Equal([-2.5f, -1, 0.5f, 2, 3.5f], Places("RIGHT"));
    }

    [Fact]
    public void More_slots_keep_text_and_order()
    {
        var font = Font("LEFT", 0.5f);
        (font.Text, font.SortingOrder) = ("1234567", 3);
        font.Resize(7);
        Frame();
        Assert.Equal("1234567", Shown(font));
        Assert.All(font.Object.GetAll<SpriteRenderer>(), glyph => Assert.Equal(3, glyph.SortingOrder));
    }

    [Fact]
    public void Colour_and_order_can_be_set_every_frame_without_allocating()
    {
        var font = Font("LEFT", 0.5f);
        (font.Color, font.SortingOrder) = (Color.White, 1);
        var before = GC.GetAllocatedBytesForCurrentThread();
        (font.Color, font.SortingOrder) = (Color.White.WithAlpha(0.5f), 2);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void The_glyphs_may_be_bound_above_the_text()
    {
        Write("seven.png", SKImage.Create(new SKImageInfo(8, 8)).Encode().ToArray());
        var canvas = Show(
            """
            Fonts
              + SpriteFontBinder fontName=digits fontKeys=7 fontSprites=seven
              Score
                + SpriteFontController fontBinder=@Fonts fontName=digits expandCount=2 text=7
            """
        );
        Assert.Equal("seven.", Shown(canvas.Need<SpriteFontController>("Score")));
    }

    static SpriteFontController Font(string align, params float[] widths)
    {
        var thing = new SceneObject("Font") { Active = false };
        var binder = thing.Add<SpriteFontBinder>();
        binder.FontTable = [Digits];
        var font = new SpriteFontController
        {
            FontBinder = binder,
            FontName = "digits",
            FontWidth = widths,
            Align = Enum.Parse<SpriteFontController.TextAlign>(align),
        };
        thing.Add(font);
        thing.Show();
        return font;
    }

    static string Shown(SpriteFontController font) =>
        string.Concat(font.Object.GetAll<SpriteRenderer>().Select(glyph => glyph.Sprite?.Name ?? "."));
}
