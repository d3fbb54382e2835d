using Xunit;

namespace Game.Tests;

public sealed class SoundTests
{
    [Fact]
    public void Music_goes_on_where_it_last_stopped()
    {
        using var game = TestGame.Start();
        game.WaitFor("Button_ui_title_start");
        var sounds = SoundManager.Inst;
        var music = sounds.Object.GetAll<SoundPlayer>()[0];
        sounds.PlayBGM(AppDefine.BGM.TITLE, 0, false);
        TestGame.Pass(3);
        sounds.StopBGM(0);
        TestGame.Pass(1);
        sounds.PlayBGM(AppDefine.BGM.TITLE, 0, true);
        Assert.Equal(3, music.Position, 0.1f);
    }
}
