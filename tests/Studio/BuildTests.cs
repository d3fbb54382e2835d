using Xunit;

namespace Studio.Tests;

public sealed class BuildTests : IDisposable
{
    const string Sheet = "pictures/Signs/ui_signs.sprites";

    readonly Workshop _shop = new Workshop()
        .Write(Sheet, "plate ui_plate 60x60 cream\nbadge ui_badge 40x40 rose\n")
        .Write("pictures/Other/ui_other.sprites", "light ui_spot dot 20x20\n")
        .Write("packages/greeting/hello.txt", "やあ");

    public void Dispose() => _shop.Dispose();

    [Fact]
    public void Only_what_has_changed_is_made_again()
    {
        Assert.Empty(_shop.Build());
        Assert.True(_shop.Builder.JobsDone > 3);
        var other = _shop.Read("resources/Other/ui_other.png");

        Assert.Empty(_shop.Build());
        Assert.Equal(0, _shop.Builder.JobsDone);

        _shop.Write(Sheet, "plate ui_plate 80x60 cream\n");
        Assert.Empty(_shop.Build());
        Assert.Equal(2, _shop.Builder.JobsDone); // the sheet, and the search for names that are there twice
        Assert.StartsWith(
            "ui_plate 0 0 80 60",
            File.ReadAllText(Path.Combine(_shop.Built, "resources/Signs/ui_signs.sheet"))
        );
        Assert.Equal(other, _shop.Read("resources/Other/ui_other.png"));
    }

    [Fact]
    public void Another_font_has_everything_made_again()
    {
        _shop.Build();
        var all = _shop.Builder.JobsDone;

        _shop.Build(font: "another");

        Assert.Equal(all, _shop.Builder.JobsDone);
    }

    [Theory]
    [InlineData("plate ui_plate 60x60 creme", "no colour \"creme\"")]
    [InlineData("plaid ui_plate 60x60 cream", "no recipe \"plaid\"")]
    [InlineData("plate ui_plate 60 cream", "the size should look like 320x120")]
    [InlineData("plate ui_plate 60x60 cream radios=3", "\"radios\" means nothing here")]
    [InlineData("button ui_x pill 260x104 mint", "no meaning \"mint\"; there are go, back, spend, look")]
    [InlineData("badge ui_x 90x46 rose text=かいさいちゅう", "\"かいさいちゅう\" comes out")]
    [InlineData("text ui_x 60 rose やあ fill=rose", "\"やあ\" has a contrast of 2.")]
    [InlineData("picture ui_x nothing 60x60", "there is no drawing content/icons/nothing.svg")]
    public void A_mistake_is_told_with_its_line_and_leaves_the_last_build_alone(string line, string message)
    {
        Assert.Empty(_shop.Build());
        var before = _shop.Read("resources/Signs/ui_signs.png");

        _shop.Write(Sheet, $"# Signs\n{line}\nbadge ui_badge 50x50 nothing\n");
        var mistakes = _shop.Build();

        Assert.StartsWith($"content/{Sheet}:2: {message}", mistakes[0]);
        Assert.StartsWith($"content/{Sheet}:3: no colour", mistakes[1]);
        Assert.Equal(before, _shop.Read("resources/Signs/ui_signs.png"));
    }

    [Fact]
    public void A_build_that_was_killed_while_it_replaced_the_last_one_is_mended()
    {
        Assert.Empty(_shop.Build());
        Directory.Move(_shop.Built, _shop.Built + ".old");
        Directory.CreateDirectory(_shop.Built + ".new");

        Assert.Empty(_shop.Build());
        Assert.Equal(0, _shop.Builder.JobsDone);
        Assert.NotEmpty(_shop.Read("resources/Signs/ui_signs.png"));
    }

    [Fact]
    public void A_wrong_name_in_a_template_is_told_but_keeps_nothing_from_being_built()
    {
        _shop
            .Write(
                "templates/Row.tmpl",
                "Row\n  + Image sprite=ui_plate\n  + OfTheGame sprite=anything\n  Sign\n    + Image sprite=ui_bagde\n"
            )
            .Write("templates/List.tmpl", "List\n  First < Row\n  Second < Raw\n");

        string[] expected =
        [
            "content/templates/List.tmpl:3: there is no template \"Raw\"",
            "content/templates/Row.tmpl:5: there is no Sprite \"ui_bagde\"",
        ];
        Assert.Equal(expected, _shop.Build());
        Assert.Equal(expected, _shop.Build());
        Assert.NotEmpty(_shop.Read("resources/Row.tmpl"));

        _shop.Write("templates/Raw.tmpl", "Raw\n");
        Assert.Equal(expected[1..], _shop.Build());
    }
}
