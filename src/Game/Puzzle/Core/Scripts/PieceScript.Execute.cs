/*
 * Binds script commands to the code that carries them out. When a block reaches a line that is not
 * IF, ELSE or INTERRUPT, RunLine passes it to Execute, which looks up the command's form, checks
 * the line and calls the form's delegate with this script, the line and the cell. The delegates
 * are static and get the script passed in, so one table serves all scripts. What a command throws
 * ends in the log, while _mustRetry carries the wish to run the same line again. The helpers below
 * turn a line's words into numbers and flags, and results go back to the script through its
 * variables.
 */
namespace Lumo;

public sealed partial class PieceScript
{
    const string CountError = "パラメータ数が正しくありません。";
    const string ValueError = "パラメータが正しくありません。";
    /// <summary>
    /// As MaxWords, this means that there is no upper limit.
    /// </summary>
    const int Any = int.MaxValue;

    /// <summary>What the commands do, and how many words each takes. Those that are missing do nothing when they run.</summary>
    static readonly Dictionary<Command, Form> Forms = new()
    {
        [Command.VAR] = new(0, Any, static (script, line, _) => script._variables.AssignWithCompute(line.Expression)),
        [Command.DELAY] = new(1, 1, static (script, line, _) => script.SetDelay(script.Float(line, 1))),
        [Command.VAR_DUMP] = new(0, Any, static (script, _, _) => Log.Info("VAR_DUMP\n" + script._variables.Dump())),
        [Command.RANDOM] = new(1, 2, static (script, line, _) => script.DrawNumber(line)),
        [Command.DRAW_LOTS] = new(0, 1, static (script, line, _) => script.DrawKind(line)),

        [Command.SET] = new(1, Any, static (script, line, cell) => script.RaiseOnPieces(line, cell)),
        [Command.UNION_START] = new(0, Any, static (script, line, cell) => script.StartUnion(line, cell)),
        [Command.SPARK_START] = new(0, Any, static (script, line, cell) => script.StartSpark(line, cell)),
        [Command.SKILL_START] = new(1, 2, static (script, line, _) => script.OpenSkill(line)),
        [Command.CHANGE_START] = new(1, 1, static (script, line, cell) => Play.ChangePiece(cell, script.Int(line, 1))),
        [Command.CHANGE_EXTRA_START] = new(0, 1, static (script, line, cell) => script.ChangeToItem(line, cell)),
        [Command.CHANGE_LOTS_START] = new(1, 2, static (script, line, _) => script.ChangeLots(line)),
        [Command.DESTROY_START] = new(0, Any, static (script, line, cell) => script.StartDestroy(line, cell)),
        [Command.CHARGE_START] = new(2, 3, static (script, line, _) => script.Charge(line)),

        [Command.BG_EFFECT_START] = new(2, Any, static (script, line, cell) => script.OpenBackdrop(line, cell)),
        [Command.MOTION] = new(1, 1, static (_, line, _) => Play.ActiveSkill.Character.SetMotion(line.Args[1])),
        [Command.ANIME] = new(1, 1, static (script, line, _) => script.Animate(line)),
        [Command.SE] = new(1, 2, static (script, line, _) => script.PlaySound(line)),
        [Command.VOICE] = new(1, 1, static (script, line, _) => script.PlayVoice(line)),
        [Command.EFFECT] = new(1, 5, static (script, line, cell) => script.PlayEffect(line, cell)),
        [Command.EFFECT_CLEAN] = new(0, 0, static (_, _, _) => Effects.ClearAllEffects()),
        [Command.MARKER] = new(1, 2, static (script, line, _) => script.SetMarker(line)),
        [Command.GUIDE_RESET] = new(0, 0, static (_, _, _) => Play.Guide.Reset()),

        [Command.EXTRA_TIME] = Item<float>(static (seconds, _) => HoldClock(seconds)),
        [Command.EXTRA_SCORE] = Item<float>(static (ratio, _) => BoostNextChain(ratio)),
        [Command.EXTRA_COIN] = Item<long>(GiveCoins),
        [Command.EXTRA_ATTACK] = Item<int>(static (_, _) => FillAttackGauge()),
        [Command.EXTRA_GUARD] = Item<float>(static (seconds, _) => Guard(seconds)),
        [Command.EXTRA_JAMMER] = Item<int>(static (points, _) => Jam(points)),

        [Command.TUTORIAL_START] = new(0, 1, static (script, line, _) => script.OpenLesson(line)),
        [Command.TUTORIAL_DIALOG_START] = new(2, 2, static (_, line, _) => OpenHowToPlay(line)),
        [Command.TUTORIAL_TARGET_MASK] = new(1, 5, static (script, line, cell) => script.PointAtTarget(line, cell)),
    };

    /// <summary>Set by a command that can't be carried out yet.</summary>
    bool _mustRetry;

    /// <summary>Whether a line has as many words as its command takes.</summary>
    public static bool HasRightCount(CommandLine line) =>
        !Forms.TryGetValue(line.Command, out var form) || line.Count >= form.MinWords && line.Count <= form.MaxWords;

    /// <summary>Carries out a line at the controller's cell. False if it has to be tried again in the next step.</summary>
    public bool Execute(CommandLine line, PiecePlaceKey cell)
    {
        // The flag belongs to the script, not to the line. Left over from an earlier line, it
        // would hold the block at this one step after step.
        _mustRetry = false;
        // ADD_SE and ADD_EFFECT have no form because Declare dealt with them when the text was
        // read. Lesson commands are passed over before the checks below, so outside a tutorial
        // even a wrongly written one logs nothing.
        if (!Forms.TryGetValue(line.Command, out var form) || IsForLessons(line.Command) && !Play.IsTutorial)
            return true;
        // The checks throw inside this block too, so a wrong line is reported in the same way as a
        // command that fails.
        try
        {
            // Jam sends through Play.MultiPlay, so the command is refused here before it gets that
            // far.
            if (line.Command == Command.EXTRA_JAMMER && !Play.IsMultiPlay)
                throw new ScriptException("マルチプレイ専用コマンドのため使用できません。");
            // Words are split at single spaces, so a trailing or double space adds an empty word.
            // "DELAY 1 " has a count of 2 and fails, as DELAY takes one word.
            if (!HasRightCount(line))
                throw new ScriptException(CountError);
            form.Run(this, line, cell);
        }
        catch (Exception error)
        {
            // Report adds the position within the block, and the line's own number counts from the
            // top of its text, so the two numbers in the log differ.
            Report(error.Message, $"line {line.Number}: {line}");
        }
        // False leaves _progress where it is, so OnFixedUpdate comes back to this line. An
        // exception alone doesn't cause that.
        return !_mustRetry;
    }

    /// <summary>
    /// Rounds down to whole physics steps, but to no less than one. With a step of 0.02, 0.05
    /// seconds become 2 steps, and 0 seconds still put the next line off until the next step.
    /// </summary>
    void SetDelay(float seconds) => _delaySteps = Math.Max(1, (int)MathF.Floor(seconds / Time.Step));

    /// <summary>
    /// The second word shifts the draw: "RANDOM 6 1" gives 1 to 6, and "RANDOM 6" gives 0 to 5.
    /// </summary>
    void DrawNumber(CommandLine line) => _variables.SetResult(Luck.Rules.Next(Int(line, 1)) + Int(line, 2, absent: 0));

    /// <summary>
    /// Puts a randomly drawn kind into the result variable. Without a word, the draw is among the
    /// kinds that fall in this play.
    /// </summary>
    void DrawKind(CommandLine line)
    {
        // A kind that is listed twice stays in twice and so is drawn more often: in "3,3,5", 3
        // holds two of the three places.
        var numbers = Text2NumberList(line.Optional(1) ?? EveryKind, []);
        // Kinds that this play lacks have been left out, so a list that isn't empty can still end
        // up here.
        if (numbers.Count == 0)
            throw new ScriptException("the list names no kind of this play");
        _variables.SetResult(numbers[Luck.Rules.Next(numbers.Count)]);
    }

    /// <summary>
    /// The word may be a number or whatever else the variables can convert. The default is for a
    /// word that is left out, not for one that can't be read.
    /// </summary>
    int Int(CommandLine line, int word, int absent = 0) =>
        line.Optional(word) is { } text ? _variables.ConvertVariableAsInt(text) : absent;

    float Float(CommandLine line, int word, float absent = 0) =>
        line.Optional(word) is { } text ? _variables.ConvertVariableAsFloat(text) : absent;

    /// <summary>
    /// Takes the exact lower-case words, without asking the variables. Any other word throws
    /// instead of counting as false.
    /// </summary>
    static bool Flag(CommandLine line, int word, bool absent, string error = ValueError) =>
        line.Optional(word) switch
        {
            null => absent,
            "true" => true,
            "false" => false,
            _ => throw new ScriptException(error),
        };

    static ScriptException WrongWord(object word) => new($"{ValueError}:{word}");

    /// <summary>
    /// Both bounds are inclusive and count the words after the command, as CommandLine.Count does.
    /// </summary>
    sealed record Form(int MinWords, int MaxWords, Action<PieceScript, CommandLine, PiecePlaceKey> Run);
}
