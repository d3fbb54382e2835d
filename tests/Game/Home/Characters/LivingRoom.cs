using System.Numerics;
using Xunit;
using static Lumo.CharacterController;

namespace Game.Tests;

/// <summary>The room of a player who owns everybody, with chosen characters in it and a mouse to touch them.</summary>
sealed class LivingRoom : IDisposable
{
    public LivingRoom()
    {
        Game.GoHome();
        Data.UserGift.Recieve = 1;
        MoveIn(1027, 1001);
    }

    public TestGame Game { get; } = TestGame.Start(player: "veteran");

    public static DataAdapter Data => Common.Inst.Data;
    public static RoomController Room => RoomController.Inst!;
    public static RoomCharacterManager Characters => RoomCharacterManager.Inst!;
    public static CharacterController First => Characters.RoomCharacter1!;
    public static CharacterController Second => Characters.RoomCharacter2!;

    /// <summary>Builds the room anew, with others in it.</summary>
    public static void MoveIn(int first, int second, int visitor = 0)
    {
        (Data.RoomAppearCharacter1, Data.RoomAppearCharacter2) = (first, second);
        (Data.VisitorID, Data.VisitorCharacterID) = (visitor == 0 ? 0 : Data.FriendDataList[0].UserID, visitor);
        Data.MysteryGiftNum = 0;
        Enter(RoomController.RoomMode.SELF_ROOM, roomData: null);
    }

    public static void Enter(RoomController.RoomMode mode, RoomData? roomData)
    {
        Room.Init(mode, roomData);
        var loading = Characters.Init(mode, roomData);
        FramesUntil(() => loading.HasEnded);
    }

    /// <summary>Puts a character on the floor and into a state, which it keeps choosing.</summary>
    public static void Pose(CharacterController character, State state, float x, float yaw = 0, float z = -31)
    {
        character.Place.Position = new Vector3(x, 0, z);
        (character.Yaw, character.Rotation, character.DebugForceTransition) = (yaw, yaw, state);
        character.RestartStateTransitionWithSpecifcState(state);
        Frame();
    }

    /// <summary>Where the middle of a character's body is on the screen.</summary>
    public static Vector2 PointOf(CharacterController character)
    {
        var seen = Room.RoomCamera.ToScreen(character.Place.Position + new Vector3(0, 0.5f, 0));
        return new Vector2(seen.X, seen.Y);
    }

    public static bool IsInView(CharacterController character) =>
        !character.Get<CharacterFlickController>()!.IsCharacterOutOfScreen(offset: 0);

    /// <summary>Those who live in the own room show there once each, go on with their lives, and can be poked.</summary>
    public static void CheckResidents()
    {
        int[] expected =
        [
            Data.RoomAppearCharacter1,
            Data.RoomAppearCharacter2,
            Data.VisitorID == 0 ? 0 : Data.VisitorCharacterID,
        ];
        var shown = Scenes.ListShown().Select(static thing => thing.Get<CharacterController>());
        Assert.Equal(expected.Where(static id => id != 0), Characters.Residents.Select(static c => c.CharacterID));
        Assert.Equal(
            Characters.Residents.ToHashSet(),
            shown
                .Where(static c => c is { CharacterType: not Lumo.CharacterController.Type.UNKKNOW_VISITOR })
                .ToHashSet()!
        );
        Diary.Keep(minutes: 0.5f);
        foreach (var character in Characters.Residents)
            Within(20, () => IsWithinReach(character) && character.Interrupt(CharacterState.Interrupts.PECK));
    }

    /// <summary>Moves the pressed mouse along a line.</summary>
    public static void Slide(Vector2 from, Vector2 to, int frames)
    {
        for (var frame = 1; frame <= frames; frame++)
        {
            Input.Move(Vector2.Lerp(from, to, (float)frame / frames));
            Frame();
        }
    }

    /// <summary>Strokes a character for a second.</summary>
    public static void Rub(CharacterController character, float reach, int framesPerWay) =>
        Rub(PointOf(character), reach, framesPerWay);

    public static void Rub(Vector2 middle, float reach, int framesPerWay)
    {
        var aside = new Vector2(reach, 0);
        Input.Press(middle - aside);
        Frame();
        for (var frames = 0; frames < 60; frames += framesPerWay, aside = -aside)
            Slide(middle - aside, middle + aside, framesPerWay);
        Input.Release(middle);
        Frame();
    }

    /// <summary>Presses on a character until it hangs from the mouse.</summary>
    public static Vector2 PickUp(CharacterController character)
    {
        var point = PointOf(character);
        Input.Press(point);
        Within(1, () => character.CurrentState == State.GRAB);
        return point;
    }

    public static void Within(float seconds, Func<bool> isDone)
    {
        for (var frames = seconds * 60; !isDone(); frames--)
        {
            if (frames < 0)
                Assert.Fail($"Not within {seconds} s. {string.Join("; ", Characters.Residents.Select(Describe))}");
            Frame();
        }
    }

    /// <summary>The first state after the present one, or the present one if no other comes.</summary>
    public static State NextStateOf(CharacterController character, float seconds = 6)
    {
        var state = character.CurrentState;
        for (var frames = seconds * 60; frames > 0 && character.CurrentState == state; frames--)
            Frame();
        return character.CurrentState;
    }

    public static string Describe(CharacterController character) =>
        $"{character.CharacterID}: {character.CurrentStateStep}, {character.MotionController.Current.Name} at {character.Place.Position}";

    public void Dispose() => Game.Dispose();

    static bool IsWithinReach(CharacterController character) =>
        IsInView(character)
        && character.Place.Position.Y == 0
        && Physics
            .CastAll(Room.RoomCamera.RayThrough(PointOf(character)), Layer.Room)
            .Exists(hit => hit.Object == character.Object);
}
