using System.Numerics;
using System.Text;
using Tamrin.Ralto.Tessel;
using Xunit;

namespace Game.Tests;

public sealed class StageLoadingTests : StageTest
{
    readonly FakeServer _server = new();

    [Fact]
    public void Files_are_taken_in_the_order_in_which_they_were_asked_for_once_all_are_there()
    {
        _server.Answer = path => new FakeReply(Sound(seconds: path == "/slow" ? 1 : 2))
        {
            Pause = path == "/slow" ? TimeSpan.FromSeconds(1) : default,
        };
        Stage.AudioBGM.AddAudio("song", 1, isLoop: true, _server.Address + "slow");
        Stage.AudioBGM.AddAudio("song", 1, isLoop: true, _server.Address + "quick");
        Frames(10);
        Assert.False(Stage.IsLoadedAll);
        Assert.False(Stage.AudioBGM.Has("song"));
        Load();
        Stage.AudioBGM.Play("song");
        Assert.Equal(2, Stage.AudioBGM.Get<SoundPlayer>()!.Clip!.Length);
    }

    [Fact]
    public void What_can_not_be_had_is_logged_and_left_out_and_holds_up_nothing()
    {
        ExpectError("no built-in Texture \"nothing\"");
        ExpectError("The line has broken.");
        ExpectError("/noise");
        _server.Answer = path => new FakeReply(Encoding.UTF8.GetBytes("noise")) { BreaksOff = path == "/broken" };
        var mimi = Chara("mimi", "smile");
        mimi.AddImage("smile", "hat", Vector3.Zero, Vector3.One, "nothing");
        mimi.AddImage("smile", "hat", Vector3.Zero, Vector3.One, _server.Address + "broken");
        Stage.AudioSE.AddAudio("bang", 1, isLoop: false, _server.Address + "noise");
        Assert.False(Stage.IsLoadedAll);
        Load();
        Assert.Single(mimi.Object.GetAll<SpriteRenderer>());
        Assert.Throws<ScriptResourceException>(() => Stage.AudioSE.PlayOneShot("bang"));
    }

    [Theory]
    [InlineData("../secret")]
    [InlineData("Scenes/../../secret")]
    [InlineData(@"Scenes\..\secret")]
    [InlineData("/etc/secret")]
    public void A_path_that_leaves_the_content_is_refused(string path) =>
        Assert.Throws<ScriptResourceException>(() => ResourceAdapter.LoadAsync<Texture>(path));

    [Fact]
    public void A_web_address_gives_texts_and_bytes_too()
    {
        _server.Answer = FakeServer.Replying("story");
        Assert.Equal("story", Fetch<string>());
        Assert.Equal("story"u8.ToArray(), Fetch<byte[]>());
        Assert.Throws<UnsupportedTypeException>(Fetch<Template>);

        T? Fetch<T>()
            where T : class
        {
            var request = ResourceAdapter.LoadAsync<T>(_server.Address);
            FramesUntil(() => request.IsDone);
            return request.GetData<T>();
        }
    }

    [Fact]
    public void The_next_script_finds_an_empty_stage_and_both_channels()
    {
        var mimi = Chara("mimi");
        Stage.AudioSE.AddAudio("bang", 1, isLoop: false, "sound");
        Load();
        var twice = Assert.Throws<ScriptResourceException>(() => Stage.CreateImageChara("mimi"));
        Assert.Equal("指定されたキャラは既に存在します。:mimi", twice.Message);

        Stage.AudioSE.AddAudio("late", 1, isLoop: false, _server.Address);
        Stage.Clear();
        Assert.True(Stage.IsLoadedAll);
        Assert.False(mimi.Exists());
        Assert.False(Stage.AudioSE.Has("bang"));
        Chara("mimi");
    }
}
