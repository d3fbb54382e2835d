/*
 * Runs the commands that Play takes from a line, split at spaces. Command first works off any "if
 * ... then" in front, then lets OnShortCut replace a single word, and at last calls the method
 * that CommandOf finds for the name. Whatever is thrown on the way is logged, and the script goes
 * on with its next command.
 */
namespace Tamrin.Ralto.Tessel;

public abstract partial class ScriptEngineCore
{
    protected const string NotRecognised = "コマンドが認識できませんでした。";

    /// <summary>What a command's name stands for.</summary>
    protected virtual Action<string[]> CommandOf(string name) =>
        name switch
        {
            "delay" => Delay,
            "call" => Call,
            "goto" => args => SetJump(Text2Name(GetArgsValue(args, 1))),
            "exit" => _ => OnMainActionEnd(),
            "event" => Event,
            "debug" => Debug,
            ['$', ..] => args => VariableManager.AssignWithCompute(Args2Text(args)),
            _ => throw new ScriptEngineException(NotRecognised),
        };

    /// <summary>The command that a single word stands for, if it is short for one.</summary>
    protected abstract string[]? OnShortCut(string cmd);

    /// <summary>Runs a command, whose words these are. A mistake in it is reported.</summary>
    void Command(string[] args)
    {
        // Waits belong to the command that sets them, so none is carried over into this one.
        _exeWaitForCompleteFlags.ClearAll();
        try
        {
            // A loop, because conditions can be chained: "if A then if B then exit" needs both A
            // and B.
            while (args[0] == "if")
            {
                var then = Array.IndexOf(args, "then");
                if (then < 0)
                    throw new ScriptEngineException("if が指定されましたが then が見つかりませんでした。");
                // Drops the whole rest of the command, further conditions included.
                if (!VariableManager.VerifyConditional(Args2Text(args[1..then])))
                    return;
                // Throws if nothing follows "then", so args[0] exists in the next round and below.
                args = SubArgs(args, then + 1);
            }
            if (args is [var word])
                args = OnShortCut(word) ?? args;
            // A bracket that holds only a space gives an empty first word, and nothing runs.
            if (args[0].Length > 0)
                CommandOf(args[0])(args);
        }
        catch (Exception exception)
        {
            // By now args has lost the conditions already met, so the log shows just what was left
            // to run.
            Report(args, exception);
        }
    }

    /// <summary>
    /// The line number counts from 0 within the action and leaves out comments and empty lines.
    /// </summary>
    void Report(string[] args, Exception exception) =>
        Log.Error(
            $"{Object.Name} *** Error *** Action.{_exeAction?.Name ?? "<NULL>"} (line:{_exeProgress})\n"
                + $"command : [{Args2Text(args)}] \n{exception}"
        );

    void Delay(string[] args)
    {
        // Without a number SetDelay gets 0, which still rests for one physics step.
        if (!IsSkip)
            SetDelay(Text2Float(GetArgsValue(args, 1) ?? "0"));
    }

    void Call(string[] args)
    {
        var name = GetArgsValue(args, 1);
        // CallAction moves the script only if the action exists. The rest of the present line
        // isn't played after the return.
        if (name is null || !CallAction(name))
            throw new ScriptEngineException("存在しないActionが指定されました。" + name);
    }

    void Event(string[] args)
    {
        var name = GetArgsValue(args, 1);
        if (name is null || !_eventCallBackDict.TryGetValue(name, out var callBack))
            throw new ScriptEngineException("指定されたイベントは存在しません。: " + name);
        // Options start behind the event's name. What the host's callback throws is logged like a
        // mistake in the command.
        callBack(this, GetKeyValueParams(args, 2));
    }

    /// <summary>Writes a text, or all variables, to the log.</summary>
    void Debug(string[] args)
    {
        var text = GetArgsValue(args, 1) switch
        {
            "varDump" => "var_dump\n" + VariableManager.Dump(),
            "log" => "debug_log> " + Args2Text(Array.ConvertAll(args[1..], ValueOf)),
            _ => null,
        };
        if (text is not null)
            Log.Info($"<color=#40b020ff>{_exeAction?.Name} (line:{_exeProgress}) {text}</color>");

        string ValueOf(string word) => word.StartsWith('$') ? VariableManager.ConvertVariableAsString(word) : word;
    }
}
