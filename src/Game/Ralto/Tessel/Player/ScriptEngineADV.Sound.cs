/*
 * Checks the name and parameters of a sound command and hands it to DirectAudio, which plays,
 * stops or begins an effect. Each voice is a resource of its own whose titles are its parts,
 * whereas sound effects and music have one channel each, whose titles are the sounds themselves.
 * The name "*" means every voice, or whatever a channel is playing, and so is refused for "play".
 */
namespace Tamrin.Ralto.Tessel;

/// <content>The commands for voices, sound effects and music.</content>
public sealed partial class ScriptEngineADV
{
    void Speak(string[] args)
    {
        var name = Text2Name(GetArgsValue(args, 1)) ?? throw new ScriptEngineException(NoName);
        var known = ResourceManager.AudioVoiceDict;
        ScriptResourceAudio[] voices =
            name == Everything ? [.. known.Values]
            : known.TryGetValue(name, out var voice) ? [voice]
            : throw new ScriptEngineException("指定された音声は存在しません。");
        var options = GetKeyValueParams(args, 2);
        var method = options.GetValueOrDefault("method");
        // && binds before ||: a missing method is refused for any name, "play" only for "*", which
        // leaves open what to play.
        if (method is null || method == "play" && name == Everything)
            throw new ScriptEngineException(WrongParameter);
        // A stop needs no part, since "*" ends whichever is sounding; other methods on a single
        // voice must name one, and voices[0] is then that voice.
        var part = name == Everything || method == "stop" ? Everything : PartOf(voices[0], options);
        foreach (var each in voices)
            DirectAudio(each, part, method, options, each.Play);
    }

    static string PartOf(ScriptResourceAudio voice, Dictionary<string, string> options)
    {
        if (!options.TryGetValue("part", out var part))
            throw new ScriptEngineException(WrongParameter);
        return voice.Has(part) ? part : throw new ScriptEngineException("指定されたpartは登録されていません。");
    }

    void PlaySE(string[] args) =>
        DirectChannel(
            args,
            ResourceManager.AudioSE,
            "指定されたSEは存在しません。",
            ResourceManager.AudioSE.PlayOneShot
        );

    void PlayBGM(string[] args) =>
        DirectChannel(args, ResourceManager.AudioBGM, "指定されたBGMは存在しません。", ResourceManager.AudioBGM.Play);

    void DirectChannel(string[] args, ScriptResourceAudio channel, string notThere, Action<string> play)
    {
        var title = Text2Name(GetArgsValue(args, 1)) ?? throw new ScriptEngineException(NoName);
        if (title != Everything && !channel.Has(title))
            throw new ScriptEngineException(notThere);
        var options = GetKeyValueParams(args, 2);
        var method = options.GetValueOrDefault("method") ?? throw new ScriptEngineException(NoMethod);
        if (method == "play" && title == Everything)
            throw new ScriptEngineException(WrongParameter);
        DirectAudio(channel, title, method, options, play);
    }

    /// <summary>Begins or ends a sound, or begins an effect on it.</summary>
    void DirectAudio(
        ScriptResourceAudio audio,
        string title,
        string method,
        Dictionary<string, string> options,
        Action<string> play
    )
    {
        // A stop for a title that is not the present one does nothing, whereas a fade out of it is
        // an error.
        if (method == "play")
            play(title);
        else if (method != "stop")
            OnStageEffectAudio(audio, title, method, options);
        else if (IsCurrent(audio, title))
            audio.Stop();
    }

    static bool IsCurrent(ScriptResourceAudio audio, string title) => title == Everything || title == audio.Title;
}
