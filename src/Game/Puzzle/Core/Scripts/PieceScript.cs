using Tamrin.Ralto.Tessel;

namespace Lumo;

/// <summary>
/// Runs the script of one piece, of the skill or of a lesson, a physics step at a time. One block runs at once; events
/// that come meanwhile wait in a queue. A line that fails is logged and counts as done.
/// </summary>
public sealed partial class PieceScript
{
    const int IndentStep = 2;

    // A script that raises events on itself must use up neither a frame nor the memory.
    const int MaxLinesPerStep = 300;
    const int MaxQueuedEvents = 200;

    static readonly Dictionary<Event, Event> SkillForms = new()
    {
        [Event.TAP_BEGAN] = Event.SKILL_TAP_BEGAN,
        [Event.TAP] = Event.SKILL_TAP,
        [Event.LONG_TAP] = Event.SKILL_LONG_TAP,
        [Event.UNION] = Event.SKILL_UNION,
        [Event.CHAIN] = Event.SKILL_CHAIN,
        [Event.EXPLODE] = Event.SKILL_EXPLODE,
        [Event.SPARK] = Event.SKILL_SPARK,
    };

    readonly Queue<EventBall> _queue = [];

    /// <summary>SETUP and FINISH, as far as they have been raised: each comes only once.</summary>
    readonly HashSet<Event> _spentEvents = [];

    IPieceController? _controller;
    ScriptVariableManager _variables = null!;
    Event _event;
    EventScript? _block;
    int _progress;
    int _indent;
    int _delaySteps;
    bool _hasRunAway;

    /// <summary>A block runs, or events wait.</summary>
    public bool IsActive => _block is not null || _queue.Count > 0;

    public bool UnderSkill => _event == Event.SKILL;

    static PuzzleManager Play => PuzzleManager.Inst!;

    IPieceController Controller => _controller ?? throw new ScriptException("the script has been released");

    /// <summary>Begins anew for a controller, and raises SETUP.</summary>
    public void Init(IPieceController controller, PieceStatus status, ScriptVariableManager variableManager)
    {
        (_controller, _variables) = (controller, variableManager);
        _variables.Clear();
        _spentEvents.Clear();
        _queue.Clear();
        (_event, _block, _delaySteps, _hasRunAway) = (Event.WAIT, null, 0, false);
        SetEvent(Event.SETUP, this);
    }

    public void Release() => (_block, _controller) = (null, null);

    /// <summary>Raises an event. While the skill is open, its skill form is taken if the script has one.</summary>
    public void SetEvent(Event ev, PieceScript? calledBy)
    {
        if (_controller is null || ev is Event.SETUP or Event.FINISH && !_spentEvents.Add(ev))
            return;
        if (
            SkillForms.TryGetValue(ev, out var skillForm)
            && Play.ActiveSkill.IsOpened
            && BlockOf(skillForm) is not null
        )
            ev = skillForm;
        if (ev == Event.TUTORIAL && !Play.IsTutorial)
        {
            Log.Info("tutorial janai");
            return;
        }

        var callerCell =
            calledBy != this && calledBy?._controller is { IsPiece: true } caller
                ? caller.Status.LastPlaceKey
                : PiecePlaceKey.INVALID;
        var ball = new EventBall(ev, calledBy, callerCell);
        if (_block is null)
            Begin(ball);
        else if (_queue.Count < MaxQueuedEvents)
            _queue.Enqueue(ball);
        else
            ReportRunaway();
    }

    /// <summary>Runs one physics step at the controller's cell; true if a command or an INTERRUPT was carried out.</summary>
    public bool OnFixedUpdate(PiecePlaceKey cell)
    {
        if (_block is null)
            return false;
        if (Play.IsScriptTimeOver)
        {
            Abandon();
            return false;
        }
        if (_delaySteps > 0 && --_delaySteps > 0)
            return false;

        var hasActed = false;
        for (var lines = 0; _block is not null && _delaySteps == 0; lines++)
        {
            if (lines == MaxLinesPerStep)
            {
                ReportRunaway();
                break;
            }
            if (_progress == _block.CmdLineList.Count)
                BeginNext();
            else if (RunLine(_block.CmdLineList[_progress], cell, ref hasActed))
                _progress++;
            else
                break;
        }
        return hasActed;
    }

    /// <summary>Runs or skips a line, as its indent says. False if the line has to be tried again in the next step.</summary>
    bool RunLine(CommandLine line, PiecePlaceKey cell, ref bool hasActed)
    {
        if (line.Indent > _indent)
            return true;
        var endsBranch = line.Indent < _indent;
        _indent = line.Indent;
        switch (line.Command)
        {
            case Command.IF:
                _indent += Holds(line) ? IndentStep : 0;
                return true;
            case Command.ELSE:
                _indent += endsBranch ? 0 : IndentStep;
                return true;
            case Command.INTERRUPT:
                hasActed = true;
                return !Holds(line);
            default:
                hasActed = true;
                return Execute(line, cell);
        }
    }

    /// <summary>Whether a line's condition holds. One that can't be worked out doesn't.</summary>
    bool Holds(CommandLine line)
    {
        try
        {
            return line.Count > 0
                ? _variables.VerifyConditional(line.Expression)
                : throw new ScriptException("パラメータが不足しています。");
        }
        catch (Exception error)
        {
            Report(error.Message, $"line {line.Number}: {line}");
            return false;
        }
    }

    /// <summary>Goes on with the first waiting event that has a block, or comes to rest.</summary>
    void BeginNext()
    {
        do
        {
            Begin(_queue.TryDequeue(out var next) ? next : new EventBall(Event.WAIT, null, PiecePlaceKey.INVALID));
        } while (_block is null && _queue.Count > 0);
    }

    void Begin(EventBall ball)
    {
        if (UnderSkill)
            Play.ActiveSkill.HoldBoard(holds: false);
        _block = ball.Event == Event.WAIT ? null : BlockOf(ball.Event);
        _event = _block?.Event ?? Event.WAIT;
        if (_block is null)
            return;
        (_progress, _indent) = (0, 0);
        Controller.Status.LastCalldByPlaceKey = ball.CalledByPlaceKey;
        if (UnderSkill)
            Play.ActiveSkill.HoldBoard(holds: true);
    }

    EventScript? BlockOf(Event ev) => Controller.Profile.EventScriptDict.GetValueOrDefault(ev);

    /// <summary>Drops all that runs and waits, so that the play can end.</summary>
    void Abandon()
    {
        _queue.Clear();
        _delaySteps = 0;
        BeginNext();
    }

    void ReportRunaway()
    {
        if (!_hasRunAway)
            Report("the script raises events without end", $"piece {Controller.Profile.ID}");
        _hasRunAway = true;
    }

    void Report(string error, string detail) =>
        Log.Error($"Lumo.PieceScript Error ---{_event}(line:{_progress + 1})> {error}\n{detail}");

    /// <summary>A raised event, with the runner that raised it and, if that is another piece's, its cell.</summary>
    readonly record struct EventBall(Event Event, PieceScript? CalledBy, PiecePlaceKey CalledByPlaceKey);
}
