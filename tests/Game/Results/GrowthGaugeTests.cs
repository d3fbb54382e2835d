using Xunit;

namespace Game.Tests;

public sealed class GrowthGaugeTests : FrameTest
{
    [Theory]
    [InlineData(5.3f, 8.2f, null, "6 7 8", "8 20%")]
    [InlineData(5.3f, 8.2f, 2.2f, "6 8", "8 20%")]
    [InlineData(5.3f, 8.2f, 0.5f, "8", "8 20%")]
    [InlineData(3.4f, 3.9f, null, "", "3 90%")]
    [InlineData(3f, 3f, null, "", "3 0%")]
    [InlineData(19.5f, 20f, null, "20", "20 100%")]
    public void A_gauge_celebrates_the_levels_that_it_is_seen_to_reach(
        float start,
        float end,
        float? skipAfter,
        string levels,
        string shown
    )
    {
        var gauge = Make<GrowthBarController>();
        List<int> reached = [];
        gauge.OnLevelUp = reached.Add;
        gauge.Init(start, end, maxLV: 20);
        gauge.Play(speed: 1, delay: 1);
        if (skipAfter is { } seconds)
        {
            TestGame.Pass(seconds);
            gauge.Skip();
            Frame();
            Assert.True(gauge.IsDone);
        }
        FramesUntil(() => gauge.IsDone);

        Assert.Equal((levels, shown), (string.Join(' ', reached), $"{gauge.TextLV!.Text} {gauge.TextPercent!.Text}"));
    }

    [Theory]
    [InlineData(2, false, "3こ けす")]
    [InlineData(3, true, "<color=#ff0000ff>5こ けす</color>")]
    public void A_skills_text_turns_red_only_if_the_level_changes_it(int level, bool isUp, string detail)
    {
        var gauge = Make<GrowthSkillController>();
        gauge.TextSkillDetail = new SceneObject("Detail").Add<Label>();
        var character = new CharacterData { SkillDetail = "ARG_S1 けす" };
        foreach (var (lv, count) in (ValueTuple<int, int>[])[(1, 3), (2, 3), (3, 5)])
            character.ActiveSkillStatusDict[lv] = new() { ArgS1 = "{0}こ", Arg1 = count };
        gauge.Init(character, maxLV: 3, start: 1.5f, end: level);
        gauge.Play(speed: 1, delay: 1);
        FramesUntil(() => gauge.IsDone);

        Assert.Equal($"<color=#ff0000ff>{level}</color>/3", gauge.TextLV!.Text);
        Assert.Equal((isUp, detail), (gauge.IsActiveSkillUp, gauge.TextSkillDetail.Text));
    }

    static T Make<T>()
        where T : GrowthBarController, new()
    {
        var bar = new ImageBarController { ImageFill = new SceneObject("Fill").Add<Image>() };
        var gauge = new T
        {
            Bar = bar,
            TextLV = new SceneObject("Level").Add<Label>(),
            TextPercent = new SceneObject("Percent").Add<Label>(),
        };
        new SceneObject("Gauge").Add(gauge);
        return gauge;
    }
}
