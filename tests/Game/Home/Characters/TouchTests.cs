using System.Numerics;
using Server;
using Server.Commands;
using Xunit;
using static Game.Tests.LivingRoom;
using static Lumo.CharacterController;
using static Lumo.CharacterMotionController;
using static Lumo.CharacterState;

namespace Game.Tests;

/// <summary>What the mouse does to the room's characters.</summary>
public sealed class TouchTests : IDisposable
{
    readonly LivingRoom _room = new();

    public TouchTests()
    {
        Pose(Second, State.SIT, x: -1.6f);
        Pose(First, State.STAND, x: 0.6f);
    }

    public void Dispose() => _room.Dispose();

    [Theory]
    [InlineData(State.STAND, 0, State.PECK)]
    [InlineData(State.DANCE, 0, State.PECK)]
    [InlineData(State.JOY, 180, State.STAND)]
    [InlineData(State.SIT, 180, State.STAND)]
    [InlineData(State.SLEEP, 0, State.SIT)]
    [InlineData(State.RUN, 0, State.STAND)]
    public void A_poke_is_answered_by_what_the_character_does_and_where_it_looks(State state, float yaw, State next)
    {
        Pose(First, state, x: 0.6f, yaw);
        ShownObject.Touch(PointOf(First));
        Within(4, () => First.CurrentState != state);
        Assert.Equal(next, First.CurrentState);
        Assert.True(state == State.RUN || First.IsCharacterFacingFront());
    }

    /// <summary>Ears, spikes and fins too, also before a neighbour.</summary>
    [Theory]
    [InlineData(1027, State.STAND)]
    [InlineData(1032, State.DANCE)]
    [InlineData(1025, State.SLEEP)]
    public void All_that_is_seen_of_a_character_takes_its_touches(int id, State state)
    {
        MoveIn(id, 1001);
        Pose(Second, State.STAND, x: 0.5f, z: -30.9f);
        Pose(First, state, x: 0);
        Frames(60);
        foreach (var part in First.Object.GetAll<ModelPart>())
        {
            var tip = Vector3.Lerp(part.Shape!.Place, part.Shape.PointAt(height: 0.9f, around: 0), 0.85f);
            var seen = Room.RoomCamera.ToScreen(part.Place.ToWorldPoint(tip));
            var hit = Physics.Cast(Room.RoomCamera.RayThrough(new Vector2(seen.X, seen.Y)), Layer.Room);
            Assert.Same(First, hit?.Object.GetInParents<CharacterController>());
        }
    }

    [Theory]
    [InlineData(60, 40, State.STROKE)]
    [InlineData(60, 15, State.STAND)]
    [InlineData(40, 40, State.GRAB)]
    public void A_finger_that_has_left_its_place_strokes_after_a_long_press(float way, int frames, State next)
    {
        var from = PointOf(First) - new Vector2(30, 0);
        Input.Press(from);
        Frame();
        Slide(from, from + new Vector2(way, 0), frames: 5);
        Frames(frames);
        Assert.Equal(next, First.CurrentState);
        Input.Release(from + new Vector2(way, 0));
    }

    [Fact]
    public void A_short_stroke_counts_while_stroking_is_taught()
    {
        var isStroked = false;
        Room.SetTutorialStrokeAction(() => isStroked = true);
        Rub(First, reach: 20, framesPerWay: 10);
        Assert.True(isStroked);
    }

    [Fact]
    public void A_stroke_may_begin_beside_the_character_and_from_behind_sends_it_running()
    {
        Pose(First, State.STAND, x: 0.6f, yaw: 180);
        var point = PointOf(First);
        Input.Press(point + new Vector2(120, 0));
        Frame();
        Slide(point + new Vector2(120, 0), point - new Vector2(40, 0), frames: 16);
        Input.Release(point);
        Within(1, static () => First.CurrentState == State.RUN);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Only_the_first_stroke_is_told_to_the_server(bool isRefused)
    {
        MoveIn(1002, 1001);
        var before = Data.GetCharacterData(1002)!;
        if (isRefused)
            _room.Game.Server!.Trouble = new Trouble
            {
                Times = 1,
                Refusal = new CommandFailure(new(1), "いまは できません"),
            };
        Pose(Second, State.SIT, x: -1.6f);
        Pose(First, State.STAND, x: 0.6f);
        Rub(First, reach: 40, framesPerWay: 4);
        if (isRefused)
            _room.Game.WaitFor("ButtonClose").Tap();
        Within(6, static () => First.CurrentState == State.STAND && !NetManager.Inst.IsLoading);
        var after = Data.GetCharacterData(1002)!;
        Assert.Equal(!isRefused, after.IsTocuhed && after != before);
        Frames(60);
        First.Yaw = First.Rotation = 0;
        Rub(First, reach: 40, framesPerWay: 4);
        Assert.Equal(State.STROKE, First.CurrentState);
        Frames(60);
        Assert.Same(after, Data.GetCharacterData(1002));
    }

    [Fact]
    public void A_carried_character_follows_the_mouse_at_its_own_depth_and_drops_where_it_is_let_go()
    {
        var (from, to) = (PickUp(First), new Vector2(560, 800));
        Slide(from, to, frames: 30);
        Frames(200);
        var seen = Room.RoomCamera.ToScreen(First.Place.Position);
        Assert.InRange(Vector2.Distance(to, new Vector2(seen.X, seen.Y)), 0, 1);
        Assert.NotEqual(AnimationName.STAND_LOOP, First.MotionController.Current.Name);
        var above = First.Place.Position;
        Input.Release(to);
        Assert.Equal(State.WALK, NextStateOf(First));
        Assert.InRange(Vector3.Distance(First.Place.Position, above with { Y = 0, Z = -31 }), 0, 0.05f);
    }

    [Fact]
    public void A_character_thrown_out_of_the_room_comes_back_angry()
    {
        var from = PickUp(First);
        Slide(from, from + new Vector2(900, 700), frames: 3);
        Input.Release(from + new Vector2(900, 700));
        Within(2, static () => !IsInView(First));
        Within(10, static () => First.CurrentTouchEffect?.Find("Vein") is not null);
        Assert.True(IsInView(First));
        Assert.Equal(State.WALK, NextStateOf(First));
    }

    [Fact]
    public void A_carried_character_stays_caught_on_another_until_it_is_let_go_and_then_bounces_off()
    {
        var (from, other) = (PickUp(First), PointOf(Second));
        Slide(from, other + new Vector2(40, 0), frames: 40);
        Assert.True(First.LockChara);
        var caught = First.Place.Position;
        Slide(other, other + new Vector2(0, 400), frames: 20);
        Assert.Equal(caught, First.Place.Position);
        Input.Release(other + new Vector2(0, 400));
        Assert.Equal(State.WALK, NextStateOf(First));
        Assert.InRange(First.Place.Position.X - caught.X, 0.5f, 3);
        Assert.False(First.LockChara);
    }

    [Fact]
    public void A_character_dropped_on_another_bounces_off()
    {
        var (from, above) = (PickUp(First), PointOf(Second) + new Vector2(20, 300));
        Slide(from, new Vector2(from.X, above.Y), frames: 20);
        Slide(new Vector2(from.X, above.Y), above, frames: 20);
        Frames(20);
        Input.Release(above);
        Assert.Equal(State.WALK, NextStateOf(First));
        Assert.InRange(First.Place.Position.X - Second.Place.Position.X, 1, 3);
    }

    [Theory]
    [InlineData("focus")]
    [InlineData("greeting")]
    [InlineData("editor")]
    [InlineData("dialog")]
    public void A_carry_that_something_breaks_into_ends_on_the_floor(string what)
    {
        var from = PickUp(First);
        Slide(from, from + new Vector2(0, 400), frames: 20);
        if (what == "focus")
            Input.Cancel();
        else if (what == "greeting")
            Assert.True(First.Interrupt(Interrupts.GREETING));
        else if (what == "dialog")
            HomeManager.Inst!.ChangeDisplayMode(AppDefine.DisplayMode.GIFTS);
        else
        {
            Room.SetRoomCharacterUnactive();
            Frames(5);
            Room.SetRoomCharacterActive(isFurnitureChanged: false);
        }
        Within(6, static () => First.CurrentState is State.STAND or State.WALK && First.Place.Position.Y == 0);
        Assert.False(Scenes.Need("GrabIcon").IsShown || Scenes.Need("TouchIcon").IsShown);
    }

    [Theory]
    [InlineData(true, State.STAND)]
    [InlineData(false, State.ANGRY)]
    public void A_hungry_character_eats_the_sweets_or_sulks(bool getsThem, State next)
    {
        First.CharacterStatus.setInitialSatiety(0);
        Room.SweetsReleased = false;
        Assert.True(First.Interrupt(Interrupts.CANDY));
        Assert.False(First.Interrupt(Interrupts.GRAB));
        Within(1, static () => First.isAbleToEatSweets);
        if (getsThem)
            First.OnCandyRecieved(AppDefine.SWEETS_CAKE_ID, isFriendRoom: false);
        Room.SweetsReleased = true;
        Frames(10);
        Assert.Equal(getsThem, First.Object.Child(SweetsName) is not null);
        Assert.Equal(next, NextStateOf(First));
        Assert.Equal((null, !getsThem), (First.Object.Child(SweetsName), First.CharacterStatus.IsHungry));
    }

    [Fact]
    public void A_present_that_is_broken_off_leaves_the_screen_free()
    {
        First.Interrupt(Interrupts.PRESENT);
        var block = _room.Game.Find<Button>("BlockScreen").Object;
        First.Interrupt(Interrupts.RESET);
        Assert.False(block.IsShown);
    }

    [Fact]
    public void In_a_friends_room_the_first_stroke_brings_a_gift_once_however_often_it_is_skipped()
    {
        var friend = new RoomData
        {
            UserID = Data.FriendDataList[0].UserID,
            MainCharacterID = 1010,
            canTouch = true,
        };
        Enter(RoomController.RoomMode.FRIEND_ROOM, friend);
        Pose(First, State.STAND, x: 0);
        var presents = Data.User.MailNum;
        Rub(First, reach: 40, framesPerWay: 4);
        Assert.Equal(State.PRESENT, First.CurrentState);
        ShownObject.Touch(PointOf(First));
        ShownObject.Touch(PointOf(First));
        Within(1, static () => DialogManager.Inst.CurrentDialogNum == 1);
        Frames(600);
        Assert.Equal((presents + 1, 1), (Data.User.MailNum, DialogManager.Inst.CurrentDialogNum));
    }

    [Fact]
    public void An_events_guest_only_stands_and_is_poked_by_a_long_press()
    {
        Enter(RoomController.RoomMode.EVENT_ROOM, new RoomData { EventCharacterID = 1024 });
        var guest = Assert.Single(Characters.Object.GetAll<CharacterController>());
        var point = PointOf(guest);
        Input.Press(point);
        Frames(900);
        Assert.Equal(State.STAND, guest.CurrentState);
        Input.Release(point);
        Assert.Equal(State.PECK, NextStateOf(guest));
        Assert.Equal(State.STAND, NextStateOf(guest));
    }

    [Fact]
    public void A_mark_that_has_been_replaced_does_not_take_the_new_one_with_it()
    {
        var marks = TouchEffectController.Inst!;
        marks.PlayEffectWithSpecificTime(First, TouchEffectController.EffectType.QUESTION, time: 0.2f);
        var love = marks.PlayEffectWithSpecificTime(First, TouchEffectController.EffectType.LOVE, time: 1);
        Frames(50);
        Assert.True(love.Exists());
        Frames(20);
        Assert.False(love.Exists());
    }

    /// <summary>Whatever the room and the mouse can do to characters, in any order and at any moment.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void No_order_of_events_leaves_a_character_stuck_or_untouchable(int seed)
    {
        var random = new Random(seed);
        MoveIn(1030, 1002, visitor: 1010);
        for (var round = 0; round < 25; round++)
        {
            for (var count = 0; count < 25; count++)
            {
                Disturb(Characters.Residents[random.Next(3)], random);
                Frames(random.Next(2) == 0 ? random.Next(4) : random.Next(120));
            }
            Room.SweetsReleased = true;
            CheckResidents();
        }
    }

    static void Disturb(CharacterController character, Random random)
    {
        // A tap on it opens a dialog, for which its character would stand still.
        Characters.FriendCharacter?.FriendMark?.Hide();
        var (point, far) = (PointOf(character), new Vector2(random.Next(-200, 900), random.Next(1400)));
        switch (random.Next(12))
        {
            case < 4 when IsInView(character):
                Input.Press(point);
                Frames(random.Next(60));
                Slide(point, far, frames: random.Next(1, 30));
                Input.Release(far);
                break;
            case 4:
                Room.SweetsReleased = !Room.SweetsReleased;
                break;
            case 5:
                Room.SetRoomCharacterUnactive();
                Frames(random.Next(20));
                Room.SetRoomCharacterActive(isFurnitureChanged: random.Next(2) == 0);
                break;
            case 6:
                Room.OnCharacterSelectWindow();
                Frames(random.Next(20));
                Room.OnCharacterSelectWindowEnd();
                break;
            case 7:
                character.Object.Hide();
                Frames(random.Next(3));
                character.Object.Show();
                break;
            default:
                Interrupts[] kinds =
                [
                    Interrupts.STROKE,
                    Interrupts.PECK,
                    Interrupts.CANDY,
                    Interrupts.RESET,
                    Interrupts.GREETING,
                ];
                character.Interrupt(kinds[random.Next(kinds.Length)]);
                break;
        }
    }
}
