using System.Diagnostics;
using Xunit;

namespace Game.Tests;

/// <summary>The checks that every test of the game gets for nothing have to be able to fail.</summary>
public sealed class ChecksTests
{
    /// <summary>What goes wrong in a test that asserts nothing, and what its failure says; none if it has to pass.</summary>
    static readonly Dictionary<string, (Action Act, string? Complaint)> Cases = new()
    {
        ["error"] = (() => Log.Error("something broke"), "Unexpected: something broke"),
        ["error that never comes"] = (() => ExpectError("nothing"), "Expected in vain: nothing"),
        ["server error"] = (BreakThePlayersRecord, "Unexpected: server: "),
        ["long text"] = (() => ShowLabel("ながくて はこから あふれてしまう ぶんしょう"), "Thing overflows"),
        ["long line"] = (() => ShowLabel("はこより ながい ぎょう").Wrap = false, "Thing overflows"),
        ["text cut on purpose"] = (() => ShowLabel("ながくて はこから あふれてしまう ぶんしょう").Cut = true, null),
        ["overflow on purpose"] = (() => ShowLabel("ながくて はこから あふれてしまう").MayOverflow = true, null),
        ["missing glyph"] = (() => ShowLabel("\u0416\u0E01"), "Thing has no glyph for U+"),
        ["missing picture"] = (() => Show<Image>(), "Thing has no picture"),
        ["missing sprite"] = (() => Show<SpriteRenderer>(), "Thing has no picture"),
        ["plain colour"] = (() => Show<Image>().Plain = true, null),
        ["picture that loads"] = (ShowPictureLate, null),
        ["too many digits"] = (() => Show<SpriteFontController>().Text = "123456", "Thing is cut"),
        ["missing digit"] = (() => Show<SpriteFontController>().Text = "1", "Thing has no glyph"),
        ["stale header"] = (() => Common.Inst.Data.UserSecondCoin.Total--, "The header shows coins "),
    };

    public static TheoryData<string> CaseNames => [.. Cases.Keys];

    [Fact]
    public void A_test_fails_by_itself_on_errors_and_flaws_that_nobody_asked_for()
    {
        string[] arguments =
        [
            "-explicit",
            "only",
            "-method",
            $"*{nameof(Asserts_nothing)}",
            "-reporter",
            "quiet",
            "-noColor",
        ];
        var start = new ProcessStartInfo(System.Environment.ProcessPath!, arguments) { RedirectStandardOutput = true };
        start.Environment.Remove(ScreenPictures.FolderVariable);
        using var run = Process.Start(start)!;
        var failures = run.StandardOutput.ReadToEnd().Split("Game.Tests.ChecksTests.Asserts_nothing(");
        Assert.All(Cases, row =>
        {
            var failure = Array.Find(failures, text => text.StartsWith($"name: \"{row.Key}\") [FAIL]"));
            if (row.Value.Complaint is { } complaint)
                Assert.Contains(complaint, failure);
            else
                Assert.Null(failure);
        });
    }

    /// <summary>Runs only in the process that the test above starts, since most cases fail.</summary>
    [Theory(Explicit = true)]
    [MemberData(nameof(CaseNames))]
    public void Asserts_nothing(string name)
    {
        using var game = TestGame.Start();
        game.GoHome();
        Cases[name].Act();
    }

    static T Show<T>()
        where T : Component, new()
    {
        var thing = new SceneObject("Thing", Scenes.ListShown().Find(static shown => shown.Get<Canvas>() is not null));
        thing.Place.Size = new(150, 40);
        return thing.Add<T>();
    }

    static Label ShowLabel(string text)
    {
        var label = Show<Label>();
        label.Text = text;
        return label;
    }

    static void ShowPictureLate()
    {
        var image = Show<Image>();
        Frames(ScreenCheck.FramesOfGrace - 1);
        image.Sprite = ResourceManager.Inst.GetIcon("icon_heart_m");
    }

    static void BreakThePlayersRecord()
    {
        using var database = new Microsoft.Data.Sqlite.SqliteConnection(
            $"Data Source={Folders.Data}/players.db;Pooling=false"
        );
        database.Open();
        new Microsoft.Data.Sqlite.SqliteCommand("DROP TABLE player", database).ExecuteNonQuery();
        NetManager.Inst.Title.CheckAccount(static (_, _) => { });
        FramesUntil(static () => ErrorDialogManager.Inst.IsOpen);
    }
}
