using Tamrin.Ralto.Tessel;
using Xunit;

namespace Game.Tests;

public sealed class ScriptLanguageTests : PlayerTest
{
    const string Sub = "\n---sub\nSUB";

    [Theory]
    [InlineData("One\nTwo[w]", "OneTwo")]
    [InlineData("One  \t\n# comment\n\nTwo[w]", "OneTwo")]
    [InlineData(@"One\nTwo[w]", "One\nTwo")]
    [InlineData("a[]b[:label]c[w]", "abc")]
    [InlineData("a ] b [w", "a ] b [w")]
    [InlineData("3 < 4[w]", "3 < 4")]
    [InlineData("<b>a[w]b</b>", "<b>a</b>")]
    [InlineData("a</b>[w]", "a")]
    [InlineData("3 < 4 <b>a[w]b</b>", "3 < 4 <b>a</b>")]
    [InlineData("<color=#ff0000>a[cm]b[w]c</color>", "<color=#ff0000>b</color>")]
    [InlineData("<color=#ff0000><i>a[w]b", "<color=#ff0000><i>a</i></color>")]
    [InlineData("a[$n = 1]b[$n = $n + 1][echo $n]", "ab2")]
    [InlineData("a[echo 'XY']b[$n = 1]c[echo $n]d[w]", "aXYbc1d")]
    [InlineData("[$name = 'Mimi san'][echo $name]", "Mimi san")]
    [InlineData("[echo \"'Mimi san'\"]", "Mimi san")]
    [InlineData("[$n = 2][if $n == 2 then if $n < 3 then echo 'yes'][if $n > 2 then echo 'no']", "yes")]
    [InlineData("a[goto end]b\nc\n[:mid]d[:end]e[w]", "ade")]
    [InlineData("a[goto \"the end\"]b\n[:the end]c[w]", "ac")]
    [InlineData("[$n = 0]\n[:again]x[$n = $n + 1][if $n < 3 then goto again][w]", "xxx")]
    [InlineData("a[call sub]b\nc[w]" + Sub, "aSUBc")]
    [InlineData("a[call sub]b\nc[w]\n---sub\nS[call sub2]\nS\n---sub2\nT", "aSTSc")]
    [InlineData("a[cm]b[w]", "b")]
    [InlineData("a[event greet to=\"all of you\"]b[w]", "ab")]
    public void A_script_shows(string main, string text)
    {
        if (!main.Contains("[w]"))
            main += "\n[w]";
        var greeted = "";
        Player.SetEventCallBack("greet", (_, options) => greeted = options["to"]);
        Play(main);
        Assert.Equal(text, Text);
        Assert.Equal(main.Contains("greet") ? "all of you" : "", greeted);
    }

    [Theory]
    [InlineData("dance", "コマンドが認識できませんでした。")]
    [InlineData("w now", "コマンドが認識できませんでした。")]
    [InlineData("if 1 == 1 echo 'a'", "if が指定されましたが then が見つかりませんでした。")]
    [InlineData("if 1 == 1 then", "パラメータが不足しています。if 1 == 1 then")]
    [InlineData("if 1 then w", "条件が解析できませんでした。")]
    [InlineData("call nobody", "存在しないActionが指定されました。nobody")]
    [InlineData("goto", "ジャンプ先が指定されていません。")]
    [InlineData("goto nowhere", "ジャンプ先が見つかりませんでした。nowhere")]
    [InlineData("event party", "指定されたイベントは存在しません。: party")]
    [InlineData("delay soon", "FormatException")]
    [InlineData("echo", "表示内容が指定されていません。")]
    [InlineData("echo $nothing", "変数$nothingは定義されていません。")]
    [InlineData("wait bus", "パラメータが正しくありません。")]
    [InlineData("clear sky", "パラメータが正しくありません。")]
    [InlineData("link", "ジャンプ先が指定されていません。")]
    [InlineData("link end", "リンクテキストが指定されていません。")]
    [InlineData("skip", "スキップのパラメータが正しくありません。")]
    [InlineData("config", "パラメータが１つも指定されていません。")]
    [InlineData("config skipButton=maybe", "Boolean型に変換できませんでした。maybe")]
    [InlineData("config wordDelay=0 wordDelay=1", "wordDelay")]
    [InlineData("curtain", "methodが指定されていません。")]
    [InlineData("curtain fall", "パラメータが正しくありません。")]
    [InlineData("load", "typeが指定されていません。")]
    [InlineData("load chara name=a", "パラメータが正しくありません。")]
    [InlineData("load hat name=a src=picture", "typeが正しくありません。")]
    [InlineData("load voice name=a src=sound", "partが指定されていません。")]
    [InlineData("load bg name=a src=../secret", "リソースの外は指定できません。")]
    [InlineData("chara", "nameが指定されていません。")]
    [InlineData("chara nobody method=set", "指定されたキャラは存在しません。")]
    [InlineData("chara mimi pos=0,0,0", "methodパラメータが指定されていません。")]
    [InlineData("chara , method=set", "コマンドが認識できませんでした。")]
    [InlineData("chara mimi method=set pos=1,2", "3D座標に変換できませんでした。1,2")]
    [InlineData("chara mimi method=fly", "パラメータが不足しています。")]
    [InlineData("chara mimi method=jump", "パラメータが不足しています。")]
    [InlineData("chara mimi method=transColor color=ff0000", "パラメータが不足しています。")]
    [InlineData("chara mimi method=slideOut dir=away", "dirパラメータが正しくありません。")]
    [InlineData("chara mimi method=move easing=bouncy", "bouncy")]
    [InlineData("bg nowhere method=set", "指定された背景は存在しません。")]
    [InlineData("voice nobody method=stop", "指定された音声は存在しません。")]
    [InlineData("voice mimi method=play part=bye", "指定されたpartは登録されていません。")]
    [InlineData("voice * method=play", "パラメータが正しくありません。")]
    [InlineData("voice * method=fadeIn", "パラメータが無効です。")]
    [InlineData("se bang method=play", "指定されたSEは存在しません。")]
    [InlineData("bgm nothing method=play", "指定されたBGMは存在しません。")]
    [InlineData("bgm * method=play", "パラメータが正しくありません。")]
    [InlineData("bgm song", "methodパラメータが指定されていません。")]
    [InlineData("bgm song method=fadeOut", "パラメータが無効です。")]
    [InlineData("bgm song method=dance", "パラメータが不足しています。")]
    public void A_mistake_is_reported_and_the_script_goes_on(string command, string message)
    {
        ExpectError($" *** Error *** Action.Main (line:1)\ncommand : [{command} ] ");
        ExpectError(message);
        Play(
            $"a\nb[{command}]c[w]",
            """
            [load chara name=mimi src=picture]
            [load voice name=mimi part=hello src=sound]
            [load bgm name=song src=sound]
            """
        );
        Assert.Equal("abc", Text);
    }

    [Fact]
    public void A_script_that_never_waits_rests_for_ten_seconds()
    {
        Player.Open("---Setup\n[$n = 0]\n---Main\n[:again][$n = $n + 1][goto again]");
        ExpectError("即時実行処理が連続5000回を超えた為、強制的にループを終了します。（無限ループ防止）");
        FramesUntil(() => FreshStart.LoggedErrors.Length > 0);
        var loggedErrors = FreshStart.LoggedErrors.Length;
        Frames(9, seconds: 0.3f);
        Assert.True(Player.IsInited);
        Assert.Equal(loggedErrors, FreshStart.LoggedErrors.Length);
        Tap("Exit");
        WaitForEnd();
    }

    [Fact]
    public void A_script_without_its_main_action_is_reported_and_ends()
    {
        ExpectError("存在しないActionが指定されました。Main");
        Player.Open("---Setup\na");
        WaitForEnd();
        Assert.False(Panels.Need("Canvas").IsShown);
    }

    [Fact]
    public void What_can_not_be_opened_is_refused_and_the_next_script_plays()
    {
        Assert.Throws<KeyNotFoundException>(() => Player.Open("Nothing at all"));
        var again = Assert.Throws<ScriptEngineException>(() => Player.Open("---Setup"));
        Assert.Equal("既にスクリプトが実行中です。", again.Message);
        Assert.True(Player.Close());
        var twice = Assert.Throws<ScriptEngineException>(() => Player.Open("---Setup\n---a\n---a"));
        Assert.Equal("アクション名が重複しています。a", twice.Message);
        Assert.True(Player.Close());
        Assert.False(Player.Close());
        Play("a[w]");
        Assert.Equal("a", Text);
    }
}
