using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class TextTests : WidgetTest
{
    [Fact]
    public void Only_upright_fonts_with_japanese_letters_can_stand_in_for_the_games_own()
    {
        var own = FontFiles.All.Where(file => Path.GetFileName(file).StartsWith("Mplus2-")).ToList();
        Assert.SkipWhen(own.Count == 0, "This machine lacks the game's own font.");
        var others = FontFiles.All.Where(static file => file.Contains("DejaVu"));
        var listed = FontFiles.ListJapanese([typeof(FontFiles).Assembly.Location, .. others, .. own]);
        Assert.Equal(own, listed.Select(static font => font.File));
        Assert.Equal(700, listed.Single(static font => font.File.EndsWith("-Bold.otf")).Weight);
    }

    [Theory]
    [InlineData("Bold", "YuGothB.ttc")]
    [InlineData("Regular", "YuGothR.ttc")]
    [InlineData("SemiBold", "ヒラギノ角ゴシック W6.ttc")]
    [InlineData("ExtraBold", "NotoSansCJK-Black.ttc")]
    public void The_substitute_font_has_the_weight_nearest_to_the_wanted_one(string weight, string file) =>
        Assert.Equal(
            file,
            FontFiles.Nearest(
                weight,
                [
                    ("Deng.ttf", 700),
                    ("YuGothR.ttc", 400),
                    ("YuGothB.ttc", 700),
                    ("NotoSansCJK-Black.ttc", 900),
                    ("Songti.ttc", 600),
                    ("ヒラギノ角ゴシック W6.ttc", 600),
                ]
            )
        );

    [Fact]
    public void A_font_that_holds_many_weights_opens_in_the_wanted_one()
    {
        var file = Path.Combine(AppContext.BaseDirectory, "Text/ManyWeights.ttf");
        Assert.Equal((file, 900), Assert.Single(FontFiles.ListJapanese([file])));
        Assert.Equal(700, FontFiles.Open(file, "Bold").FontWeight);
    }

    [Theory]
    [InlineData("あいうえおかきくけこさし", "あいうえおかきくけこ|さし")]
    [InlineData("あいうえおかきくけこ。さ", "あいうえおかきくけ|こ。さ")]
    [InlineData("あいうえおかきくけ「こ」", "あいうえおかきくけ|「こ」")]
    [InlineData("あいうえおかきくちゃあ", "あいうえおかきくちゃ|あ")]
    [InlineData("あいうえおかきくけちゃあ", "あいうえおかきくけ|ちゃあ")]
    [InlineData("あいうえおか きくけこさし", "あいうえおか|きくけこさし")]
    [InlineData("あいう えおかきくけこさし", "あいうえおかきくけ|こさし")]
    [InlineData("あいうえおかきく12,345コイン", "あいうえおかきく|12,345コイン")]
    [InlineData("くるりん is a happy little game", "くるりんisahappy|littlegame")]
    [InlineData("1234567890123456789012345", "1234567890123456789012345")]
    [InlineData("公園で友だちと昼寝中だ", "公園で友だちと|昼寝中だ")]
    public void Lines_end_where_Japanese_may_be_broken(string text, string lines)
    {
        // Japanese characters are as wide as high, so ten of these fill a line.
        var label = Label($"text=\"{text}\" fontSize=20 size=200,200 alignment=MiddleLeft");
        Assert.Equal(lines, string.Join('|', LinesOf(label)));
    }

    [Theory]
    [InlineData("あいう えおか きくけこ さ", "あいうえおか|きくけこさ")]
    [InlineData("あいう\\nえおかきくけこさ", "あいう|えおかきくけこさ")]
    [InlineData("あ\\nいうえ おかき くけこ さし", "あ|いうえおかき|くけこさし")]
    [InlineData("公園で遊ぼう、みんなで", "公園で遊ぼう、|みんなで")]
    public void Centred_lines_are_about_as_long_as_each_other(string text, string lines)
    {
        var label = Label($"text=\"{text}\" fontSize=20 size=200,200");
        Assert.Equal(lines, string.Join('|', LinesOf(label)));
    }

    [Fact]
    public void Centred_lines_end_between_phrases_rather_than_being_of_one_length()
    {
        var label = Label("text=コピーできなかった家具があります fontSize=20 size=300,200");
        Assert.Equal("コピーできなかった|家具があります", string.Join('|', LinesOf(label)));
    }

    [Theory]
    [InlineData("", "あいうえおかきくけ|こさ")]
    [InlineData("balanced", "あいうえお|かきくけこさ")]
    public void A_balanced_text_leaves_no_word_alone_on_its_last_line(string setting, string lines)
    {
        const string text = "あいうえお かきくけ こさ";
        var label = Label($"text=\"{text}\" fontSize=20 size=200,200 alignment=MiddleLeft {setting}");
        Assert.Equal(lines, string.Join('|', LinesOf(label)));
    }

    [Theory]
    [InlineData("<b>a</b>b", "ab")]
    [InlineData("<size=20>a<color=#ff0000>b</color></size>", "ab")]
    [InlineData("a < b > c <x> <size=no>", "a < b > c <x> <size=no>")]
    [InlineData("</b>a", "a")]
    public void Tags_fall_away_and_other_brackets_stay(string text, string shown)
    {
        var label = Label($"text=\"{text}\" size=900,90");
        Assert.Equal(shown.Count(c => c != ' '), label.Mesh.Vertices.Count / 4);
    }

    [Theory]
    [InlineData("", 0)]
    [InlineData("あ", 1)]
    [InlineData("あ\\nい", 2)]
    [InlineData("あ\\n\\nい\\n", 4)]
    public void Every_line_break_counts_for_the_height(string text, int lines)
    {
        var label = Label($"text=\"{text}\" fontSize=20 size=200,200");
        Assert.Equal(lines * 26, label.PreferredHeight, 0.1f);
    }

    [Fact]
    public void Preferred_sizes_follow_text_width_and_tags_at_once()
    {
        var label = Label("text=あいうえお fontSize=20 size=50,40");
        Assert.Equal(100, label.PreferredWidth, 0.1f);
        Assert.Equal(3 * 26, label.PreferredHeight, 0.1f);
        label.Place.Size = new Vector2(100, 40);
        Assert.Equal(26, label.PreferredHeight, 0.1f);
        label.Text = "あ<size=40>い</size>";
        Assert.Equal(60, label.PreferredWidth, 0.1f);
        Assert.Equal(52, label.PreferredHeight, 0.1f);
        label.Tags = false;
        Assert.True(label.PreferredWidth > 200);
    }

    [Theory]
    [InlineData("UpperLeft", -100, 50)]
    [InlineData("MiddleCenter", -20, 13)]
    [InlineData("LowerRight", 60, -24)]
    public void Text_stands_where_its_alignment_says(string alignment, float left, float top)
    {
        var (from, to) = AreaOf(Label($"text=田田 fontSize=20 size=200,100 alignment={alignment}"));
        Assert.InRange(from.X, left - 1, left + 4);
        Assert.InRange(to.Y, top - 8, top);
    }

    [Fact]
    public void Text_that_should_fit_gets_smaller_until_it_does()
    {
        var label = Label("text=田田田田田田田田田田 fontSize=40 size=200,30 bestFit");
        var (from, to) = AreaOf(label);
        Assert.InRange(to.X - from.X, 180, 201);
    }

    [Fact]
    public void Cut_text_shows_only_whole_lines()
    {
        var label = Label("text=田田田田 fontSize=20 size=20,60 cut");
        Assert.Equal(2 * 4, label.Mesh.Vertices.Count);
        label.Cut = false;
        Assert.Equal(4 * 4, label.Mesh.Vertices.Count);
    }

    [Fact]
    public void Outline_and_shadow_lie_behind_the_letters_and_fade_with_them()
    {
        var label = Label("text=<color=#ff000080>田</color> size=90,90 outline=3 shadow=2,-2 outlineColor=#00ff00");
        var colors = label.Mesh.Vertices.Select(v => v.Color).Where((_, i) => i % 4 == 0).ToArray();
        Assert.Equal([new Color32(0, 0, 0, 64), new Color32(0, 255, 0, 128), new Color32(255, 0, 0, 128)], colors);
    }

    [Fact]
    public void A_caption_is_outlined_in_the_ink_of_the_sprite_below_it()
    {
        var (rose, blue, white) = (new Color32(150, 20, 70), new Color32(20, 70, 150), new Color32(255, 255, 255));
        var canvas = Show("Face\n  + Image\n  Text size=90,90\n    + Label style=caption text=田");
        var (face, label) = (canvas.Need<Image>("Face"), canvas.Need<Label>("Text"));
        var sprite = new Sprite("face", new Texture(8, 8), new Rect(0, 0, 8, 8), default, default);
        foreach (var ink in (Color32[])[rose, blue])
        {
            face.Sprite = sprite with { Ink = ink };
            Assert.Equal([ink, white], label.Mesh.Vertices.Select(v => v.Color).Distinct());
        }

        label.OutlineColor = rose;
        Assert.Equal([rose, white], label.Mesh.Vertices.Select(v => v.Color).Distinct());
    }

    [Fact]
    public void More_letters_than_one_page_holds_are_all_drawn()
    {
        var label = Label("text=永 fontSize=250 size=300,300");
        for (var i = 0; i < 160; i++)
        {
            label.Text = ((char)(i < 80 ? 'ぁ' + i : 'ァ' + i - 80)).ToString();
            Assert.Equal(4, label.Mesh.Vertices.Count);
        }
    }

    Label Label(string settings)
    {
        var at = settings.LastIndexOf(" size=", StringComparison.Ordinal);
        var size = settings[(at + 1)..].Split(' ')[0];
        return Show($"Words {size}\n  + Label {settings.Remove(at + 1, size.Length)}").Find("Words")!.Get<Label>()!;
    }

    static (Vector2 From, Vector2 To) AreaOf(Label label)
    {
        var corners = label.Mesh.Vertices.ConvertAll(v => v.Position);
        return (
            new Vector2(corners.Min(c => c.X), corners.Min(c => c.Y)),
            new Vector2(corners.Max(c => c.X), corners.Max(c => c.Y))
        );
    }

    /// <summary>The visible letters; where one stands left of the one before, a line begins.</summary>
    static IEnumerable<string> LinesOf(Label label)
    {
        var letters = label.Text.Where(c => c is not (' ' or '\n')).ToArray();
        var lefts = label.Mesh.Vertices.Where((_, i) => i % 4 == 0).Select(v => v.Position.X).ToArray();
        Assert.Equal(letters.Length, lefts.Length);
        var line = "";
        for (var i = 0; i < letters.Length; i++)
        {
            if (i > 0 && lefts[i] < lefts[i - 1])
            {
                yield return line;
                line = "";
            }
            line += letters[i];
        }
        yield return line;
    }
}
