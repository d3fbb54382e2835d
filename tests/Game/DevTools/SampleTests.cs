/*
 * Tries the developer's small sample scenes, each in a game of its own: touch in the world, the
 * pointer that taps by itself, music and the soft picture. Where something happens over time, the
 * tests let it pass and compare the state before and after.
 */
using System.Numerics;
using Xunit;

namespace Game.Tests;

public sealed class SampleTests
{
    [Fact]
    public void A_touch_in_the_world_names_what_it_meets()
    {
        using var game = TestGame.Start(scene: "TouchTest", developer: true);
        game.WaitFor("Cat/hip");
        // The point lies 0.8 above the cat's position, so that the touch meets its body.
        var cat = Camera.Main!.ToScreen(Scenes.Need("Cat").Place.Position + new Vector3(0, 0.8f, 0));
        ShownObject.Touch(new(300, 400));
        ShownObject.Touch(new(cat.X, cat.Y));
        game.WaitForText("Cat");
        Assert.DoesNotContain(ShownTexts, static text => text.Contains("Whale") || text.Contains("Flower"));
    }

    [Fact]
    public void The_pointer_taps_as_often_as_it_is_told_and_goes()
    {
        using var game = TestGame.Start(scene: "AutoPointerTest", developer: true);
        game.WaitFor("ImagePointer");
        Assert.Equal("1", game.TextOf("Target/Text"));
        TestGame.Pass(6);
        // The count stood at 1 when the pointer appeared and has to stop at 5, with the pointer
        // gone.
        Assert.Equal("5", game.TextOf("Target/Text"));
        Assert.Null(TestGame.Find("ImagePointer"));
    }

    [Fact]
    public void Music_and_fever_take_turns()
    {
        using var game = TestGame.Start(scene: "SoundTest", developer: true);
        game.WaitFor("ButtonBGM").Tap();
        var music = SoundManager.Inst.Object.GetAll<SoundPlayer>()[0];
        // Remembered to see the clip change to another one and later come back as the same object.
        var calm = music.Clip;
        TestGame.Pass(6);
        Assert.NotSame(calm, music.Clip);
        TestGame.Pass(5);
        Assert.Same(calm, music.Clip);
        game.WaitFor("Back").Tap();
        TestGame.Pass(1);
        // Leaving the scene has to end its music.
        Assert.False(music.IsPlaying);
    }

    [Fact]
    public void A_soft_picture_gives_way_until_the_finger_leaves_it()
    {
        using var game = TestGame.Start(scene: "PuniButtonTest", developer: true);
        var mesh = game.Find<UISpringModel>("Soft");
        // It becomes soft when it is first drawn.
        _ = mesh.Get<Image>()!.Mesh;
        Input.Press(new Vector2(360, 700));
        Frames(3);
        Assert.False(mesh.IsStopped);
        Input.Move(new(360, 1100));
        TestGame.Pass(10);
        Assert.True(mesh.IsStopped);
        // The finger is still down. Coming back to the picture must not set it moving again; that
        // would take a new press.
        Input.Move(new(360, 700));
        TestGame.Pass(1);
        Assert.True(mesh.IsStopped);
        Input.Release(new(360, 700));
    }
}
