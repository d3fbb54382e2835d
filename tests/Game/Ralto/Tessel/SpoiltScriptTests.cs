using Tamrin.Ralto.Tessel;
using Xunit;

namespace Game.Tests;

/// <summary>Plays a good script with a few mistakes in it, drawn by a seed.</summary>
public sealed class SpoiltScriptTests : PlayerTest
{
    const int Scripts = 60;
    const int MistakesInScript = 8;

    const string Good = """
        ---Setup
        [load chara name=mimi src=picture][load chara name=mimi src=picture pose=smile role=face shift=0,1,0]
        [load bg name=sky src=picture part=far moveScale=0.5 resize=2,2,2][load voice name=mimi part=hello src=sound]
        [load se name=bang src=sound volumeScale=0.5][load bgm name=song src=sound][load wait]
        [bg sky method=set align=left sort=9][config wordDelay=0.02 focusColor=ffffffff skipButton=true exitButton=yes]
        ---Main
        [bgm song method=fadeIn volume=0.5 duration=0.1][chara mimi method=fadeIn align=left to=1,0,0 easing=quadIn]
        [focus mimi alias="Mimi san"]<b>Hello</b>, [sync 0.1,0.2][echo 'you']! [we][w]
        [:again][$n = 1 + 2 * 3][if $n >= 7 then chara mimi method=quake dx=1 dy=1 interval=0.1 random=true duration=-1]
        [voice mimi method=play part=hello][se bang method=play][chara * method=set pose=smile dir=left color=ff0000ff][ce]
        [link tea text="A cup of tea" index=1][link end text=Bye][s]
        [:tea][call aside][curtain close speed=1 pause=true][curtain opened][skip on]Tea.[w][skip off][goto again]
        [:end][chara mimi method=jump height=1][chara mimi method=slideOut dir=left][bgm * method=fadeOut][debug varDump]
        Bye.[delay 0.1][c][exit]
        ---aside
        Aside.[bgm song method=transVolume volume=1][bg * method=transColor color=00000080][bg sky method=move to=1,1,1]
        """;

    [Fact]
    public void No_mistake_in_a_script_harms_the_game()
    {
        AllowError(" *** Error *** ");
        AllowError("強制的にループを終了します。");
        AllowError("there is no built-in");
        for (var seed = 0; seed < Scripts; seed++)
        {
            if (TryOpen(Spoil(new Random(seed))))
                Read();
            Player.Close();
        }
        Play("a[w]");
        Assert.Equal("a", Text);
    }

    /// <summary>Touches, chooses and lastly leaves, like a reader in a hurry.</summary>
    void Read()
    {
        for (var i = 0; i < 100; i++)
        {
            Player.OnTouchTrigger();
            if (Choices is [.., var last])
                Choose(last);
            Frame(0.05f);
        }
        Tap("Exit");
        Frames(12, 0.05f);
        Assert.False(Player.IsInited);
    }

    bool TryOpen(string script)
    {
        try
        {
            Player.Open(script);
            return true;
        }
        catch (Exception exception) when (exception is ScriptEngineException or KeyNotFoundException)
        {
            return false;
        }
    }

    /// <summary>Puts pieces of the script into the wrong places.</summary>
    static string Spoil(Random random)
    {
        var script = Good;
        for (var i = 0; i < MistakesInScript; i++)
        {
            var (from, length) = (random.Next(script.Length), random.Next(1, 6));
            var piece = script.Substring(from, Math.Min(length, script.Length - from));
            script = random.Next(2) == 0 ? script.Remove(from, piece.Length) : script;
            script = script.Insert(random.Next(script.Length), piece);
        }
        return script;
    }
}
