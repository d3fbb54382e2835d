using System.Numerics;

namespace Lumo;

/// <summary>
/// Gives lessons on the board: real plays, led by a script that says what the player sees and may do. The five lessons of
/// the first tutorial follow one another in one play; a help page or a mission has one alone.
/// </summary>
public sealed partial class TutorialPuzzleManager : Component
{
    /// <summary>What the message's plate is taller than its text.</summary>
    const float PlateMargin = 30;

    /// <summary>Between a framed window and the hand that points at it from below.</summary>
    const float HandDistance = 16;

    static TutorialPuzzleManager? _inst;

    TutorialScript _script = null!;

    /// <summary>Where the hand is while nothing is framed: at the message, which is all that there is to see.</summary>
    Vector2 _handAtMessage;

    /// <summary>None outside a lesson.</summary>
    public static TutorialPuzzleManager? Inst => _inst.OrNone();

    public SceneObject MessagePanel { get; set; } = null!;

    public Label TextMessage { get; set; } = null!;

    public SceneObject MessagePlate { get; set; } = null!;

    /// <summary>Takes all touches while it is shown.</summary>
    public SceneObject Lock { get; set; } = null!;

    /// <summary>Darkens the board behind the pieces that a lesson speaks of.</summary>
    public Image Mask { get; set; } = null!;

    public TargetMaskController TargetMask { get; set; } = null!;

    public SceneObject ButtonScreenTap { get; set; } = null!;

    /// <summary>The hand that invites to tap anywhere. Its place is that of the finger's tip.</summary>
    public SceneObject TapHand { get; set; } = null!;

    /// <summary>The lesson that is being given; 0 in a mission's.</summary>
    public int Step { get; private set; }

    /// <summary>The script leads the play. Afterwards the last lesson is a play like any other.</summary>
    public bool IsTeaching => _script.IsRunning;

    /// <summary>The board is open, and no call lies over it.</summary>
    public bool IsOpened { get; private set; }

    /// <summary>The player may touch nothing, the skill's button included.</summary>
    public bool InputBlock
    {
        get => Lock.Active;
        set
        {
            Lock.Active = value;
            Play.ActiveSkill.Button.Enabled = !value;
        }
    }

    /// <summary>What the player is told. "&lt;br&gt;" breaks the line, and an empty text hides the panel.</summary>
    public string Message
    {
        get => TextMessage.Text;
        set
        {
            TextMessage.Text = value.Replace("<br>", "\n");
            var plate = MessagePlate.Place;
            plate.Size = plate.Size with { Y = TextMessage.PreferredHeight + PlateMargin };
            // Showing the panel anew plays its entrance.
            MessagePanel.Hide();
            MessagePanel.Active = value != "";
        }
    }

    /// <summary>The play stands still until the player taps anywhere.</summary>
    public bool WaitScreenTap
    {
        get => ButtonScreenTap.Active;
        set
        {
            ButtonScreenTap.Active = Play.IsSkillPause = value;
            TapHand.Place.AnchoredPosition = TargetMask.HighLight
                ? new(TargetMask.X, TargetMask.Y - TargetMask.Height / 2 - HandDistance)
                : _handAtMessage;
        }
    }

    static PuzzleManager Play => PuzzleManager.Inst!;

    static PuzzleLaunchManager Launch => PuzzleLaunchManager.Inst!;

    /// <summary>Whether the lesson lets the player touch a piece.</summary>
    public bool CanTap(PieceController piece) => _script.CanTap(piece) && (!_hasWindow || IsInWindow(piece));

    public void OnScreenTap()
    {
        SoundManager.Inst.PlaySE("Sounds/SE/se_0002");
        WaitScreenTap = false;
    }

    protected override void OnCreate()
    {
        _inst = this;
        _script = Object.Add<TutorialScript>();
        _handAtMessage = TapHand.Place.AnchoredPosition;
    }

    protected override void OnDestroy()
    {
        if (_inst == this)
            _inst = null;
    }
}
