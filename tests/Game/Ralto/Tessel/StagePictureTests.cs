using System.Numerics;
using Tamrin.Ralto.Tessel;
using Xunit;

namespace Game.Tests;

public sealed class StagePictureTests : StageTest
{
    [Fact]
    public void Two_poses_fade_into_each_other_until_the_character_changes_its_mind()
    {
        var chara = Chara("mimi", "smile", "cry");
        chara.FocusColor = new(0.5f, 0.5f, 0.5f);
        Assert.Equal("smile 1", Seen());

        chara.Pose = "cry";
        Assert.Equal("smile 1, cry 0", Seen());
        Frames(2, 0.1f);
        Assert.Equal("smile 0.5, cry 0.5", Seen());
        chara.Pose = "smile";
        Assert.Equal("cry 1, smile 0", Seen());
        Frames(4, 0.1f);
        Assert.Equal("smile 1", Seen());

        chara.UseFadeTrans = false;
        chara.Pose = "cry";
        Frame();
        Assert.Equal("cry 1", Seen());

        // From the back to the front.
        string Seen() =>
            string.Join(
                ", ",
                Pictures(chara)
                    .Where(static picture => picture.Object.IsShown)
                    .Select(picture =>
                    {
                        var pose = picture.Object.Parent!.Name;
                        Assert.Equal(pose == chara.Pose ? 0.5f : 1, picture.Color.R);
                        return $"{pose} {picture.Color.A:0.##}";
                    })
            );
    }

    [Fact]
    public void A_mirrored_character_keeps_looking_that_way_whatever_its_size()
    {
        var chara = Chara("mimi");
        chara.IsReversed = true;
        chara.Scale = new(2, 2, 1);
        Assert.Equal((new Vector3(2, 2, 1), new Vector3(-2, 2, 1)), (chara.Scale, chara.Root.LocalScale));
        chara.IsReversed = false;
        Assert.Equal(new Vector3(2, 2, 1), chara.Root.LocalScale);
    }

    [Fact]
    public void A_picture_keeps_its_depth_when_it_moves_and_comes_to_the_front_when_it_speaks()
    {
        new SceneObject("Camera").Add<Camera>();
        var (mimi, kuro) = (Chara("mimi", "smile"), Chara("kuro", "smile"));
        (mimi.StageSort, mimi.StagePosition) = (5, new(10, 20, 99));
        Assert.Equal(new Vector3(10, 20, 5), mimi.StagePosition);
        Assert.Equal([mimi, kuro], Seen());
        mimi.IsFocus = true;
        mimi.RootPosition = new(0, 1, 0);
        Assert.Equal([kuro, mimi], Seen());
        mimi.IsFocus = false;
        Assert.Equal([mimi, kuro], Seen());

        BaseScriptResource[] Seen() =>
            [.. DrawOrder.Current.ToArray().Select(static e => e.Renderer.Object.GetInParents<BaseScriptResource>()!)];
    }

    [Fact]
    public void A_picture_stands_by_the_point_that_it_is_aligned_to()
    {
        var chara = Chara("mimi");
        chara.Align = "left";
        chara.AlignPosition = new(1, 1, 0);
        Assert.Equal(new Vector3(-2, 2, 0), chara.StagePosition);
        chara.Align = "nowhere";
        Assert.Equal(new Vector3(-2, 2, 0), chara.AlignPosition);
    }

    [Fact]
    public void The_parts_of_a_background_move_at_their_own_speed_and_are_replaced_by_name()
    {
        var hills = Stage.CreateImageBG("hills");
        hills.AddImage("near", new(0, 1, 0), new(2, 2, 1), moveScale: 2, "picture");
        hills.AddImage("far", Vector3.Zero, Vector3.One, moveScale: 0.5f, "picture");
        hills.AddImage("near", new(0, 3, 0), new(2, 2, 1), moveScale: 2, "picture");
        Load();
        hills.StagePosition = new(10, 0, 0);
        var parts = Pictures(hills).ToDictionary(static p => p.Object.Name, static p => p.Place.LocalPosition);
        Assert.Equal(new() { ["near"] = new(20, 3, 0), ["far"] = new(5, 0, 0) }, parts);
        Assert.Equal(new Rect(-1, -0.5f, 2, 1), Pictures(hills)[0].Sprite!.Area);
    }

    static List<SpriteRenderer> Pictures(BaseScriptResourceImage image) => image.Object.GetAll<SpriteRenderer>();
}
