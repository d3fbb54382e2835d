using System.Text.Json;
using Engine;
using SkiaSharp;
using Studio.Rooms;
using Xunit;

namespace Studio.Tests;

public sealed class FurnitureTests(FurnitureTests.Built built) : IClassFixture<FurnitureTests.Built>
{
    public sealed class Built() : BuiltContent(new FurnitureMaker());

    const int FirstSet = 60000;

    [Fact]
    public void Every_row_of_the_server_has_its_pictures_and_every_picture_its_row()
    {
        Assert.Empty(built.Mistakes);
        var pieces = IdsIn("furniture.json").Where(id => SlotOf(id) > 1).ToList();

        Assert.Equal(pieces.Order(), NumbersOf("furniture_").Where(id => SlotOf(id) > 1));
        Assert.Equal(pieces.Concat(IdsIn("furniture-sets.json")).Order(), NumbersOf("icon_furniture_"));
        Assert.All(pieces, id => Assert.True(File.Exists(built.Made($"parts/furniture_{id}/furniture_{id}_rim.png"))));
    }

    [Fact]
    public void Any_wall_and_any_floor_cover_the_screen_but_for_a_window_with_the_view_behind_it()
    {
        var visitorsFace = new SKPointI(443, 370);
        using var view = new Placed(built.Made, "furniture_51001");
        foreach (var set in IdsIn("furniture-sets.json").Select(id => id - FirstSet))
        {
            using var wall = new Placed(built.Made, $"furniture_{52000 + set}");
            using var floor = new Placed(built.Made, $"furniture_{56000 + set}");
            var gaps =
                from y in Enumerable.Range(0, 1280)
                from x in Enumerable.Range(0, 720)
                where (y < 820 ? wall : floor).At(x, y).Alpha < 250 && view.At(x, y).Alpha < 250
                select (set, x, y);

            Assert.Empty(gaps.Take(1));
            Assert.True(wall.At(visitorsFace.X, visitorsFace.Y).Alpha < 40, $"wall {set} hides the visitor");
        }
    }

    [Fact]
    public void A_plain_shape_gets_line_light_shadow_and_rim_and_is_cut_to_its_bounds()
    {
        using var shop = ShopWith("""<rect x="-20" y="-100" width="80" height="100" fill="#7fd8be"/>""");
        Assert.Empty(shop.Build());
        using var piece = new Placed(path => Path.Combine(shop.Built, path), "furniture_54001");
        using var rim = new Placed(path => Path.Combine(shop.Built, path), "furniture_54001", "_rim");

        var (lit, middle, shaded, line) = (piece.At(20, -97), piece.At(20, -50), piece.At(20, -5), piece.At(-20, -50));
        Assert.True(lit.Red > middle.Red && middle.Red > shaded.Red && shaded.Red > line.Red);
        Assert.InRange(line.Hue, middle.Hue - 12, middle.Hue + 12);
        Assert.InRange(piece.At(20, 4).Alpha, 20, 150);
        Assert.True(piece.Box.Width < 130 && piece.Box.Height < 140, $"{piece.Box} has too many clear pixels");

        Assert.Equal(SKColors.White, rim.At(-25, -50));
        Assert.Equal(0, rim.At(20, -50).Alpha);
        Assert.InRange(rim.Box.Width, 94, 100);
    }

    [Fact]
    public void A_narrow_gap_inside_a_piece_gets_no_rim()
    {
        using var shop = ShopWith("""<rect x="1" y="-100" width="40" height="100" class="flat" mirror="0"/>""");
        Assert.Empty(shop.Build());
        using var rim = new Placed(path => Path.Combine(shop.Built, path), "furniture_54001", "_rim");

        Assert.Equal(0, rim.At(0, -50).Alpha);
        Assert.Equal(SKColors.White, rim.At(44, -50));
    }

    [Theory]
    [InlineData("""<circle r="9" fill="mint"/>""", "2: a colour should look like")]
    [InlineData("""<circle r="9" class="shiny"/>""", "2: no class \"shiny\"; there are solid")]
    [InlineData("""<circle r="9" style="fill:red"/>""", "2: \"style\" means nothing here")]
    [InlineData("""<circle r="9" repeat="translate(9)"/>""", "2: repeat should begin with")]
    [InlineData("""<circle r="9" transform="skewX(9)"/>""", "2: no transform")]
    [InlineData("""<use href="#nothing"/>""", "2: there is no part \"nothing\"")]
    [InlineData("""<g id="loop"><use href="#loop"/></g>""", "2: a part uses itself")]
    [InlineData("""<circle r="9">""", "3: ")]
    [InlineData("""<circle r="120" class="flat"/>""", "1: it takes -120,-120..120,")]
    public void A_mistake_in_a_drawing_is_named_with_its_line(string element, string expected)
    {
        using var shop = ShopWith(element);

        Assert.StartsWith($"content/furniture/54001.svg:{expected}", Assert.Single(shop.Build()));
    }

    static Workshop ShopWith(string element) =>
        new Workshop()
            .Write("furniture/places", "4 stands 150,880 -140,-400..140,16 3")
            .Write("furniture/parts.svg", "<svg/>")
            .Write("furniture/54001.svg", $"<svg>\n{element}\n</svg>");

    static int SlotOf(int id) => id / 1000 % 10;

    static List<int> IdsIn(string table)
    {
        var text = File.ReadAllText(Path.Combine(BuiltContent.Root, "content/master", table));
        using var rows = JsonDocument.Parse(text, new() { CommentHandling = JsonCommentHandling.Skip });
        return [.. rows.RootElement.EnumerateArray().Select(row => row.GetProperty("id").GetInt32())];
    }

    IEnumerable<int> NumbersOf(string prefix) =>
        Directory.GetDirectories(built.Made("parts"), prefix + "*").Select(folder => int.Parse(folder[^5..])).Order();

    /// <summary>A built picture, whose pixels are asked for by their place in the drawing.</summary>
    sealed class Placed : IDisposable
    {
        readonly SKBitmap _bitmap;

        public Placed(Func<string, string> made, string package, string ending = "_picture")
        {
            var path = made($"parts/{package}/{package}{ending}");
            var place = SpritePlace.ReadList(File.ReadAllText(path + ".sheet")).Single();
            var (left, bottom) = (-place.Pivot.X * place.Width, place.Pivot.Y * place.Height);
            Box = SKRectI.Round(SKRect.Create(left, bottom - place.Height, place.Width, place.Height));
            _bitmap = SKBitmap.Decode(path + ".png");
        }

        public SKRectI Box { get; }

        public SKColor At(int x, int y) =>
            Box.Contains(x, y) ? _bitmap.GetPixel(x - Box.Left, y - Box.Top) : SKColors.Empty;

        public void Dispose() => _bitmap.Dispose();
    }
}
