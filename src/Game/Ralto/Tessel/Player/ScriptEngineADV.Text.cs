/*
 * Carries out the commands that fill the balloon, offer choices and set the reader's pace. They
 * run inside the core's Command, which logs what they throw, so a wrong word ends that command and
 * not the script. To wait, a method sets a flag or a delay and returns, and OnStep goes on once
 * that is over. Text and pace reach the screen through Execute, which reads the played line,
 * _serifStart and _syncDelayQueue.
 */
using static Tamrin.Ralto.Tessel.ScriptEngineCore.WaitForCompleteFlags;

namespace Tamrin.Ralto.Tessel;

/// <content>The commands for text, choices and the reader's pace.</content>
public sealed partial class ScriptEngineADV
{
    /// <summary>Puts a variable's value into the text.</summary>
    void Echo(string[] args)
    {
        var expression = GetArgsValue(args, 1) ?? throw new ScriptEngineException("表示内容が指定されていません。");
        // The text goes in at TextPos and is played next. With TextPos 3 and two letters put in, a
        // command at 5 moves to 7, while one at 3 stays and still runs before them.
        ExeLine?.InsertText(Text2Name(VariableManager.ConvertVariableAsString(expression)));
    }

    /// <summary>Gives the next letters a pace of their own, as to a voice.</summary>
    void Sync(string[] args)
    {
        if (GetArgsValue(args, 1) is not { } delays)
        {
            _syncDelayQueue.Clear();
        }
        else if (!IsSkip)
        {
            // Execute takes one value for each letter, so "0.2,0.1" paces two letters and the
            // third is back at WordDelay. A new line drops what is left.
            foreach (var delay in delays.Split(','))
                _syncDelayQueue.Enqueue(Text2Float(delay));
        }
    }

    void AwaitReader(string[] args)
    {
        switch (GetArgsValue(args, 1) ?? "input")
        {
            case "input" when IsSkip:
                // A delay of one physics step ends the loop in OnStep, so even a skipping script
                // stops here for a moment.
                SetDelay(Time.Step);
                break;
            case "input":
                IsWaitMark = true;
                WaitFor(WAIT_USER_TOUCH);
                break;
            case "effect":
                // CheckWaits clears this flag once no stage effect is left.
                WaitFor(WAIT_STAGE_EFFECT);
                break;
            default:
                throw new ScriptEngineException(WrongParameter);
        }
    }

    void Clear(string[] args)
    {
        var what = GetArgsValue(args, 1) ?? "all";
        // Checked first, so that a wrong word clears nothing.
        if (what is not ("message" or "effect" or "all"))
            throw new ScriptEngineException(WrongParameter);
        if (what != "effect")
        {
            _textController.ClearText();
            // Execute shows the line only from here on: cleared at TextPos 5, the balloon starts
            // with what stands behind those 5.
            _serifStart = ExeLine?.TextPos ?? 0;
        }
        if (what != "message")
            ResourceManager.ClearStageEffectAll();
    }

    /// <summary>Declares a choice for the next "select".</summary>
    void Link(string[] args)
    {
        var label = GetArgsValue(args, 1) ?? throw new ScriptEngineException("ジャンプ先が指定されていません。");
        var options = GetKeyValueParams(args, 1);
        if (!options.TryGetValue("text", out var text))
            throw new ScriptEngineException("リンクテキストが指定されていません。");
        _linkController.Add(Text2Int(options.GetValueOrDefault("index", "-1")), Text2Name(label), text);
    }

    void Select(string[] args)
    {
        // Without a link there is no choice to end the wait.
        if (!_linkController.HasLink)
            return;
        WaitFor(WAIT_USER_BUTTON);
        _linkController.Prepare();
    }

    void Skip(string[] args) =>
        SetSkip(
            GetArgsValue(args, 1) switch
            {
                "on" => true,
                "off" => false,
                _ => throw new ScriptEngineException("スキップのパラメータが正しくありません。"),
            }
        );

    void Configure(string[] args)
    {
        var options = GetKeyValueParams(args, 1);
        // Words without "=" don't count, so a lone "wordDelay" ends up here too.
        if (options.Count == 0)
            throw new ScriptEngineException("パラメータが１つも指定されていません。");
        With(options, "wordDelay", value => _status.WordDelay = Text2Float(value));
        With(options, "focusColor", value => _status.FocusColor = Text2Color(value));
        With(options, "nonFocusColor", value => _status.NonFocusColor = Text2Color(value));
        With(options, "skipButton", value => IsSkipButton = Text2Bool(value));
        With(options, "exitButton", value => IsExitButton = Text2Bool(value));
    }

    /// <summary>Shows who speaks; without a name, nobody.</summary>
    void Focus(string[] args)
    {
        var name = Text2Name(GetArgsValue(args, 1));
        foreach (var (known, chara) in ResourceManager.ImageCharaDict)
        {
            chara.IsFocus = known == name;
            // Without a name no character matches, so white has to come first, or all would get
            // the colour of those who don't speak.
            chara.FocusColor =
                name is null ? Color.White
                : chara.IsFocus ? _status.FocusColor
                : _status.NonFocusColor;
        }
        // An alias changes only the name shown in balloon and backlog; the focus above still goes
        // by the real one.
        var speaker = GetKeyValueParams(args, 2).GetValueOrDefault("alias", name!);
        (_textController.Owner, _backLogController.Owner) = (speaker, speaker);
    }
}
