/*
 * Turns the first word of a command into the method that carries it out. OnShortCut gives the
 * words that a short form stands for, CommandOf gives the handler, and With lets handlers act only
 * on parameters that are present.
 */
namespace Tamrin.Ralto.Tessel;

public sealed partial class ScriptEngineADV
{
    const string WrongParameter = "パラメータが正しくありません。";
    const string NoName = "nameが指定されていません。";
    const string NoMethod = "methodパラメータが指定されていません。";

    /// <summary>Stands for all characters, backgrounds or sounds.</summary>
    const string Everything = "*";

    /// <summary>
    /// Null means that the word is no short form; "we" gives "wait" and "effect", so a short form
    /// can bring its first argument along.
    /// </summary>
    protected override string[]? OnShortCut(string cmd) =>
        cmd switch
        {
            "w" => ["wait"],
            "we" => ["wait", "effect"],
            "c" => ["clear"],
            "cm" => ["clear", "message"],
            "ce" => ["clear", "effect"],
            "s" => ["select"],
            _ => null,
        };

    /// <summary>
    /// Pictures share one handler that differs by dictionary and message; a name not listed here is
    /// left to the base class.
    /// </summary>
    protected override Action<string[]> CommandOf(string name) =>
        name switch
        {
            "echo" => Echo,
            "sync" => Sync,
            "wait" => AwaitReader,
            "clear" => Clear,
            "link" => Link,
            "select" => Select,
            "skip" => Skip,
            "config" => Configure,
            "focus" => Focus,
            "curtain" => MoveCurtain,
            "load" => Load,
            "chara" => args => DirectImages(args, ResourceManager.ImageCharaDict, "指定されたキャラは存在しません。"),
            "bg" => args => DirectImages(args, ResourceManager.ImageBGDict, "指定された背景は存在しません。"),
            "voice" => Speak,
            "se" => PlaySE,
            "bgm" => PlayBGM,
            _ => base.CommandOf(name),
        };

    /// <summary>Acts on a parameter if the command has it.</summary>
    static void With(Dictionary<string, string> options, string key, Action<string> act)
    {
        if (options.TryGetValue(key, out var value))
            act(value);
    }
}
