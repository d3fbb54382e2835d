using Tamrin.Ralto.Tessel;

namespace Lumo;

/// <summary>
/// Runs a lesson's script, as pieces and the skill run theirs. It is no piece, stands in the middle of the board, and
/// says what the player may touch.
/// </summary>
public sealed partial class TutorialScript : Component, IPieceController
{
    const int SortingOrder = -100;

    readonly PieceScript _script = new();

    ScriptVariableManager _variables = null!;
    TutorialPuzzleManager _manager = null!;

    // What the player may touch while the script runs.
    bool _enableTapFree;
    bool _enableTapBomb;
    bool _enableTapExtra;

    public PieceProfile Profile { get; private set; } = new();

    public PieceStatus Status { get; } = new();

    /// <summary>From <see cref="Run"/> until the script has nothing left to do.</summary>
    public bool IsRunning { get; private set; }

    static PuzzleManager Play => PuzzleManager.Inst!;

    /// <summary>Begins a lesson: the block TUTORIAL of its script.</summary>
    public void Run(string script)
    {
        Status.Init();
        Status.LastPlaceKey = Play.Settings.CenterPlaceKey;
        var leader = Play.DataAdapter.StartData.Character.Main;
        Profile = new PieceProfile().Init(number: 0, leader, leader, leader, script, SortingOrder);
        // The play has loaded its sounds before it knew of the lesson.
        SoundManager.Inst.PreloadForScene(PuzzleResourceAdapter.Reserved.AudioDict.Keys.ToList());
        _variables.SetAppVariableConnector(this);
        _script.Init(this, Status, _variables);
        _script.SetEvent(PieceScript.Event.TUTORIAL, _script);
        Reset();
        IsRunning = true;
    }

    /// <summary>Lets the player touch plain pieces and bombs again.</summary>
    public void Reset() => _enableTapFree = _enableTapBomb = true;

    public bool CanTap(PieceController piece) =>
        !IsRunning
        || (
            piece.Profile.IsExtraItem ? _enableTapExtra
            : piece.IsBomb ? _enableTapBomb
            : _enableTapFree
        );

    protected override void OnCreate()
    {
        _variables = Object.GetOrAdd<ScriptVariableManager>();
        _manager = Object.Need<TutorialPuzzleManager>();
    }

    protected override void OnStep()
    {
        _script.OnFixedUpdate(Status.LastPlaceKey);
        IsRunning &= _script.IsActive;
    }

    protected override void OnDestroy() => _script.Release();
}
