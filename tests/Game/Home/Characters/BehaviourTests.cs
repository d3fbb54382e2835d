using System.Numerics;
using Xunit;
using static Game.Tests.LivingRoom;
using static Lumo.CharacterController;
using static Lumo.CharacterState;
using static Lumo.StateTransition;

namespace Game.Tests;

/// <summary>What the characters do when nobody touches them.</summary>
public sealed class BehaviourTests : IDisposable
{
    /// <summary>What everybody does of itself. Anger comes from others, and most hardly ever feel it.</summary>
    static readonly State[] Drawn =
    [
        State.STAND,
        State.SIT,
        State.SLEEP,
        State.JOY,
        State.DANCE,
        State.WALK,
        State.RUN,
        State.TURNING_AROUND,
    ];

    readonly LivingRoom _room = new();

    public void Dispose() => _room.Dispose();

    [Theory]
    [InlineData(1030, 1018, 1012)]
    [InlineData(1002, 1022, 0)]
    [InlineData(1020, 1023, 1028)]
    [InlineData(1010, 1016, 0)]
    public void In_an_hour_each_body_type_does_everything_and_never_gets_stuck(int first, int second, int visitor)
    {
        MoveIn(first, second, visitor);
        var diaries = Diary.Keep(minutes: 60);
        Assert.All(diaries, static diary =>
        {
            Assert.Empty(Drawn.Except(diary.FramesIn.Keys));
            Assert.InRange(diary.ShareOf(State.SLEEP), 0.1, 0.4);
        });
        // One in a hundred goes without a fall for an hour.
        Assert.All(diaries, static diary => Within(3600, () => HasFallen(diary)));
        var held = Room.RoomPlaces.Where(static place => place.Occupied).Select(static place => place.Character);
        Assert.Equal(Characters.Residents.ToHashSet(), held.ToHashSet()!);

        static bool HasFallen(Diary diary)
        {
            diary.Note();
            return diary.Motions.Contains(CharacterMotionController.AnimationName.FALL_DOWN_END);
        }
    }

    [Fact]
    public void Three_at_home_seldom_cover_each_other()
    {
        const float CoveredWithin = 70;
        MoveIn(1013, 1001, visitor: 1030);
        var (seconds, covers) = (3600, 0);
        for (var second = 0; second < seconds; second++)
        {
            Frames(60);
            var points = Characters.Residents.ConvertAll(PointOf);
            if (
                points
                    .Index()
                    .Any(one => points.Take(one.Index).Any(o => Vector2.Distance(o, one.Item) < CoveredWithin))
            )
                covers++;
        }
        Assert.InRange((float)covers / seconds, 0, 0.25f);
    }

    [Theory]
    [InlineData(1001, 1020, State.SIT)]
    [InlineData(1020, 1001, State.RUN)]
    [InlineData(1021, 1001, State.JOY)]
    [InlineData(1026, 1021, State.ANGRY)]
    public void Each_personality_has_something_that_it_does_clearly_more(int fond, int other, State state)
    {
        MoveIn(fond, other);
        var diaries = Diary.Keep(minutes: 60);
        Assert.InRange(diaries[0].ShareOf(state) / diaries[1].ShareOf(state), 1.3, 20);
    }

    [Theory]
    [InlineData(20, 40, 30)]
    [InlineData(70, 0, 50)]
    public void Whim_takes_weight_from_the_main_choice_and_gives_it_to_the_others(int whim, float main, float sub)
    {
        CharacterStateModesMatrixData row = new()
        {
            Mode = 2,
            ReferenceState = "ANGRY",
            NormalValue = 60,
            Stand = 1,
            Sit = 2,
            None = 2,
        };
        var weights = new StateTransition([], [row]).CreateStateTransitionList(
            StateSelectPattern.HANDLE,
            State.GRAB,
            whim
        );
        Assert.Equal(
            [(State.STAND, main), (State.SIT, sub), (State.NONE, sub)],
            weights.Where(static w => w.Weight > 0 || w.State == State.STAND)
        );
    }

    [Fact]
    public void Without_tables_the_characters_stand()
    {
        ExpectError("想定外のステート遷移");
        Data.CharacterStateModesMatrixDataList = [];
        MoveIn(1027, 1001);
        Assert.All(Diary.Keep(minutes: 1), static diary => Assert.InRange(diary.ShareOf(State.STAND), 0.7, 1));
    }

    [Fact]
    public void A_restarted_state_lasts_for_the_time_that_it_had_left()
    {
        Pose(First, State.STAND, x: 1);
        First.DebugForceTransition = State.JOY;
        Frames(60);
        Room.SetRoomCharacterUnactive();
        Frames(600);
        Room.SetRoomCharacterActive(isFurnitureChanged: false);
        Assert.Equal(State.STAND, NextStateOf(First, seconds: 2.9f));
        Assert.Equal(State.JOY, NextStateOf(First, seconds: 0.2f));
    }

    [Fact]
    public void A_state_that_is_stopped_again_and_again_while_it_ends_still_ends()
    {
        Pose(First, State.SIT, x: 1);
        First.DebugForceTransition = State.JOY;
        Within(4, static () => First.MotionController.IsIn(CharacterMotionController.AnimationName.STAND_START));
        for (var stops = 0; stops < 3; stops++)
        {
            First.StopStateTransition();
            First.RestartStateTransition();
            Frames(3);
        }
        Assert.Equal(State.JOY, NextStateOf(First, seconds: 3));
    }

    [Theory]
    [InlineData(1027, 1001, 0)]
    [InlineData(1030, 1010, 0)]
    [InlineData(1030, 1010, 0.3f)]
    public void A_walker_goes_round_one_who_sleeps_in_its_way(int walker, int sleeper, float aside)
    {
        MoveIn(walker, sleeper);
        Pose(Second, State.SLEEP, x: aside, z: -36);
        Pose(First, State.WALK, x: 0, z: -40);
        First.StandingPlace!.DetailPosition = new Vector3(0, 0, -30);
        var nearest = float.MaxValue;
        Within(12, () =>
        {
            nearest = Math.Min(nearest, Vector3.Distance(First.Place.Position, Second.Place.Position));
            return First.Place.Position.Z > -34;
        });
        // They touch from 0.8 units on, and the way round leads a little closer. Straight through would be 0 to 0.3.
        Assert.InRange(nearest, 0.6f, 1.3f);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1025)]
    public void Two_who_dance_call_everybody_into_a_ring(int visitor)
    {
        MoveIn(1027, 1001, visitor);
        Within(10, static () => Characters.FriendCharacter?.CurrentState != State.VISIT);
        if (Characters.FriendCharacter is { } guest)
            Pose(guest, State.SIT, x: 0, z: -27);
        Pose(First, State.DANCE, x: -1);
        Pose(Second, State.DANCE, x: 0.5f, z: -33);
        Within(8, static () => Characters.IsRotateDancing);
        var start = First.Place.Position;
        Frames(98);
        Assert.InRange(First.Place.Position.X, -start.X - 0.3f, -start.X + 0.3f);
        Assert.False(First.Interrupt(Interrupts.GRAB));
        Within(6, static () => Characters.Residents.TrueForAll(static dancer => dancer.CurrentState == State.WALK));
        Assert.False(Characters.IsRotateDancing);
    }

    [Fact]
    public void A_friends_character_comes_in_greets_and_stays_even_if_somebody_sleeps_on_its_place()
    {
        MoveIn(1027, 1001, visitor: 1025);
        var guest = Characters.FriendCharacter!;
        Frames(2);
        var place = guest.StandingPlace!.DetailPosition;
        Pose(First, State.SLEEP, place.X, z: place.Z);
        Within(15, () => guest.MotionController.IsIn(CharacterMotionController.AnimationName.GREETING));
        Assert.NotEqual(State.VISIT, NextStateOf(guest));
        Assert.True(IsInView(guest));
        Assert.NotEqual("ui_friend_mark_icon", guest.FriendMark!.Need<SpriteRenderer>("Picture").Sprite!.Name);
    }

    [Fact]
    public void A_room_that_is_built_twice_at_once_has_each_character_once()
    {
        MoveIn(1027, 1001, visitor: 1025);
        Characters.Init(RoomController.RoomMode.SELF_ROOM, roomData: null);
        MoveIn(1027, 1002);
        Frame();
        var shown = Scenes.ListShown();
        Assert.Equal(
            [1002, 1027],
            shown.Select(static thing => thing.Get<CharacterController>()?.CharacterID).OfType<int>().Order()
        );
        Assert.DoesNotContain(shown, static thing => thing.Name == "FriendMark");
    }

    [Fact]
    public void The_room_follows_a_change_of_leader_and_keeps_its_voices()
    {
        Data.CharacterDataList.ForEach(static character => character.AppearHome = 0);
        Room.OnCharacterSelectWindow();
        var change = CharacterResourceManager.Inst.SetMainCharacter(1010);
        FramesUntil(() => change.HasEnded);
        Assert.Equal(1010, Characters.MainCharacter!.CharacterID);
        Room.OnCharacterSelectWindowEnd();
        Within(3, static () => Characters.RoomCharacter1?.CharacterID == 1010);
        Assert.False(Characters.MainCharacter.Object.IsShown);
        Assert.All(Characters.Residents, static resident =>
            Assert.NotNull(SoundManager.Inst.GetAudioClip(resident.Resource!.getVoiceName(VoiceType.JOY)))
        );
    }

    [Fact]
    public void Those_who_move_in_while_the_leader_is_chosen_stay_on_their_places()
    {
        Room.OnCharacterSelectWindow();
        MoveIn(1002, 1010);
        var place = First.Place.Position;
        Room.OnCharacterSelectWindowEnd();
        Assert.Equal(place, First.Place.Position);
    }

    [Fact]
    public void An_events_guest_faces_the_player_wherever_it_looked_in_the_own_room()
    {
        Pose(First, State.STAND, x: 0, yaw: 180);
        Enter(RoomController.RoomMode.EVENT_ROOM, new RoomData { EventCharacterID = First.CharacterID });
        Frames(60);
        Assert.True(Assert.Single(Characters.Object.GetAll<CharacterController>()).IsCharacterFacingFront());
    }

    [Fact]
    public void A_frame_in_which_nothing_begins_allocates_nothing()
    {
        Pose(Second, State.SLEEP, x: -1.5f);
        Pose(First, State.WALK, x: 1.5f, z: -42);
        Frames(60);
        var bytes = new long[60];
        for (var frame = 0; frame < bytes.Length; frame++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            Runtime.Frame(FrameTime);
            bytes[frame] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Assert.True(First.Moving);
        Assert.Equal(0, bytes.Order().ElementAt(bytes.Length * 3 / 4));
    }
}
