using Tamrin.Ralto.Tessel;

namespace Lumo;

// What the play offers to scripts: its variables, the pause for a cut-in, and time to finish at the end.
public sealed partial class PuzzleManager : IScriptAppVariableConnector
{
    /// <summary>The seconds that the end of a play waits for the board. The longest honest chain takes a third of it.</summary>
    const float PieceWorkLimit = 20;

    bool _isSkillPause = true;
    double _scriptDeadline = double.MaxValue;

    /// <summary>Clock, fuses, counters and moves stand still. Scripts go on.</summary>
    public bool IsSkillPause
    {
        get => _isSkillPause;
        set
        {
            if (_isSkillPause == value)
                return;
            _isSkillPause = value;
            OnSkillPause(value);
        }
    }

    /// <summary>The play is over and waits for no script any longer: those that still run give up.</summary>
    public bool IsScriptTimeOver => Time.Now > _scriptDeadline;

    public IScriptVariable? OnGetVariable(string key) =>
        key switch
        {
            "IS_SKILL" => new ScriptVariableInt(ActiveSkill.IsOpened ? 1 : 0),
            "EVENT_PIECE_MAX_HP" => new ScriptVariableInt(Event.EventPiece.MaxHP),
            "MANUAL_EXPLODE_COUNT" => new ScriptVariableInt(Status.ExplodeCountAsManual),
            "AUTO_EXPLODE_COUNT" => new ScriptVariableInt(Status.ExplodeCountAsAuto),
            _ => null,
        };

    public bool OnSetVariable(string key, IScriptVariable value)
    {
        switch (key)
        {
            case "LINK_TIME":
                Settings.ExplodeLinkTime = value.FloatValue;
                return true;
            case "UNION_COUNT":
                Settings.PieceUnionCount = value.IntValue;
                return true;
            case "EVENT_FREEZE_TIME":
                Event.FreezeTimeLeft = value.FloatValue;
                return true;
            case "MANUAL_EXPLODE_COUNT":
                Status.ExplodeCountAsManual = value.IntValue;
                return true;
            case "AUTO_EXPLODE_COUNT":
                Status.ExplodeCountAsAuto = value.IntValue;
                return true;
            default:
                return false;
        }
    }

    public void OnSkillPause(bool value)
    {
        BasePuzzleValueController.IsPause = value;
        BombGaugeController.IsPause = value;
        Guide.IsPause = value;
        Combo.IsPause = value;
        if (DataAdapter.StartData.Event.EventType != 0)
            Event.IsPause = value;
        Shield?.IsPause = value;
        PauseUnions(value);
    }

    /// <summary>
    /// Waits until skill and board are at rest, all at the same time: a chain may run back to cells that were quiet before.
    /// A wrong script may never come to rest, so the wait has a limit.
    /// </summary>
    public IEnumerator<Wait> WaitForPieceWork()
    {
        _scriptDeadline = Time.Now + PieceWorkLimit;
        yield return Wait.While(() => IsAnyPieceWorking() && !IsScriptTimeOver);
        if (IsScriptTimeOver)
            Log.Error("The board doesn't come to rest; the play ends without waiting for its scripts.");
    }

    bool IsAnyPieceWorking()
    {
        if (ActiveSkill.Script.IsActive || !ActiveSkill.Status.ScoreLink.IsFixed)
            return true;
        foreach (var cell in _placeKeyArray)
        {
            if (
                FindCreatePiece(cell) is { } piece
                && (piece.Script.IsActive || !piece.Status.ScoreLink.IsFixed || piece.IsUnionLock || piece.IsMoving)
            )
                return true;
        }
        return false;
    }
}
