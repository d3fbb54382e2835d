using Xunit;
using static Lumo.CharacterController;

namespace Game.Tests;

/// <summary>Notes, frame by frame, what a character does, and fails when it is stuck or out of the player's reach.</summary>
sealed class Diary(CharacterController character)
{
    /// <summary>Longer than any one state lasts, and than any way back into the room takes.</summary>
    const int MaxFramesInState = 25 * 60;
    const int MaxFramesOutOfView = 12 * 60;

    CharacterState? _state;
    int _framesInState;
    int _framesOutOfView;

    public Dictionary<State, int> FramesIn { get; } = [];
    public HashSet<string> Motions { get; } = [];

    public static Diary[] Keep(float minutes)
    {
        Diary[] diaries = [.. LivingRoom.Characters.Residents.Select(static resident => new Diary(resident))];
        for (var frame = 0; frame < minutes * 60 * 60; frame++)
        {
            Frame();
            foreach (var diary in diaries)
                diary.Note();
        }
        return diaries;
    }

    public double ShareOf(params State[] states) =>
        (double)states.Sum(state => FramesIn.GetValueOrDefault(state)) / FramesIn.Values.Sum();

    public void Note()
    {
        FramesIn[character.CurrentState] = FramesIn.GetValueOrDefault(character.CurrentState) + 1;
        Motions.Add(character.MotionController.Current.Name);
        _framesInState = character.StateObject == _state ? _framesInState + 1 : 0;
        _state = character.StateObject;
        _framesOutOfView = LivingRoom.IsInView(character) ? 0 : _framesOutOfView + 1;
        if (_framesInState > MaxFramesInState || _framesOutOfView > MaxFramesOutOfView)
            Assert.Fail($"Stuck in frame {Time.FrameCount}: {LivingRoom.Describe(character)}");
    }
}
