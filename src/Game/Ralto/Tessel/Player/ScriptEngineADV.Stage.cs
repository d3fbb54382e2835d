/*
 * Carries out the commands "curtain", "load", "chara" and "bg". MoveCurtain sends the curtain and
 * may wait for it; Load files pictures and sounds with the ResourceManager, under the names by
 * which later commands find them; DirectImages looks pictures up there and either changes them at
 * once through Set or begins an effect. So a picture has to be loaded before "chara" or "bg" can
 * name it. A new picture waits at "standby" until a "set" or an effect brings it onto the stage.
 */
using System.Numerics;
using static Tamrin.Ralto.Tessel.ScriptEngineCore.WaitForCompleteFlags;

namespace Tamrin.Ralto.Tessel;

/// <content>The commands for the curtain, for what comes onto the stage, and for the pictures there.</content>
public sealed partial class ScriptEngineADV
{
    void MoveCurtain(string[] args)
    {
        var options = GetKeyValueParams(args, 1);
        // The curtain limits this to between 0.1 and 1, so 5 runs as 1.
        var speed = Text2Float(options.GetValueOrDefault("speed", "1"));
        var isAwaited = Text2Bool(options.GetValueOrDefault("pause", "false"));
        switch (GetArgsValue(args, 1))
        {
            case "open":
                _curtainController.Open(speed);
                break;
            case "close":
                _curtainController.Close(speed);
                break;
            // This case and the next return past the wait below, so "pause" counts only for "open"
            // and "close".
            case "opened":
                _curtainController.Opened();
                return;
            case "closed":
                _curtainController.Closed();
                return;
            case null:
                throw new ScriptEngineException("methodが指定されていません。");
            default:
                throw new ScriptEngineException(WrongParameter);
        }
        if (isAwaited)
            Start(AwaitCurtain());
    }

    /// <summary>Asks for a picture or sound. Within "Setup" the script goes on meanwhile.</summary>
    void Load(string[] args)
    {
        var type = GetArgsValue(args, 1) ?? throw new ScriptEngineException("typeが指定されていません。");
        // Has to be handled before the checks below, because it has neither name nor source.
        if (type == "wait")
        {
            WaitFor(LOAD);
            return;
        }
        var options = GetKeyValueParams(args, 2);
        if (!options.TryGetValue("name", out var name) || !options.TryGetValue("src", out var source))
            throw new ScriptEngineException(WrongParameter);
        switch (type)
        {
            case "chara":
                LoadChara(name, source, options);
                break;
            case "bg":
                LoadBG(name, source, options);
                break;
            case "voice":
                LoadVoice(name, source, options);
                break;
            case "se":
                // Sound effects and music each go to one shared channel; only music loops.
                ResourceManager.AudioSE.AddAudio(name, VolumeScaleOf(options), isLoop: false, source);
                break;
            case "bgm":
                ResourceManager.AudioBGM.AddAudio(name, VolumeScaleOf(options), isLoop: true, source);
                break;
            default:
                throw new ScriptEngineException("typeが正しくありません。");
        }
        // The script's own "wait" decides if it is given; otherwise loading holds the script only
        // outside "Setup".
        if (options.TryGetValue("wait", out var wait) ? Text2Bool(wait) : !IsInSetup)
            WaitFor(LOAD);
    }

    void LoadChara(string name, string source, Dictionary<string, string> options)
    {
        var pose = options.GetValueOrDefault("pose", "default");
        if (!ResourceManager.ImageCharaDict.TryGetValue(name, out var chara))
        {
            chara = ResourceManager.CreateImageChara(name);
            StandBy(chara);
            // Only the first load sets the pose, so further poses are added without a change of
            // the chosen one.
            chara.Pose = pose;
        }
        chara.AddImage(pose, options.GetValueOrDefault("role", "body"), ShiftOf(options), ResizeOf(options), source);
    }

    void LoadBG(string name, string source, Dictionary<string, string> options)
    {
        var part = options.GetValueOrDefault("part", "main");
        var moveScale = Text2Float(options.GetValueOrDefault("moveScale", "1"));
        // A name that is known already gets a further image and stays where it stands.
        if (!ResourceManager.ImageBGDict.TryGetValue(name, out var bg))
        {
            bg = ResourceManager.CreateImageBG(name);
            StandBy(bg);
        }
        bg.AddImage(part, ShiftOf(options), ResizeOf(options), moveScale, source);
    }

    void LoadVoice(string name, string source, Dictionary<string, string> options)
    {
        // Has no default, unlike a background's part, because "voice" must later name the part to
        // play.
        if (!options.TryGetValue("part", out var part))
            throw new ScriptEngineException("partが指定されていません。");
        if (!ResourceManager.AudioVoiceDict.TryGetValue(name, out var voice))
            voice = ResourceManager.CreateAudioVoice(name);
        voice.AddAudio(part, VolumeScaleOf(options), isLoop: false, source);
    }

    /// <summary>What is new waits behind the scenes.</summary>
    static void StandBy(BaseScriptResourceImage image) =>
        (image.Align, image.AlignPosition) = ("standby", Vector3.Zero);

    Vector3 ShiftOf(Dictionary<string, string> options) => Text2Vector3(options.GetValueOrDefault("shift", "0,0,0"));

    Vector3 ResizeOf(Dictionary<string, string> options) => Text2Vector3(options.GetValueOrDefault("resize", "1,1,1"));

    float VolumeScaleOf(Dictionary<string, string> options) =>
        Text2Float(options.GetValueOrDefault("volumeScale", "1"));

    /// <summary>Places one or more pictures, or begins an effect on each.</summary>
    void DirectImages<T>(string[] args, Dictionary<string, T> known, string notThere)
        where T : BaseScriptResourceImage
    {
        var list = Text2Name(GetArgsValue(args, 1)) ?? throw new ScriptEngineException(NoName);
        string[] names = list == Everything ? [.. known.Keys] : list.Split(',', StringSplitOptions.RemoveEmptyEntries);
        // "*" with nothing loaded is allowed and does nothing, but a list of commas alone is
        // refused.
        if (names.Length == 0 && list != Everything)
            throw new ScriptEngineException(NotRecognised);
        var options = GetKeyValueParams(args, 2);
        foreach (var name in names)
        {
            // Names are looked up in turn, so with "a,b" and no "b", "a" has been handled before
            // the error.
            if (!known.TryGetValue(name, out var image))
                throw new ScriptEngineException(notThere);
            if (!options.TryGetValue("method", out var method))
                throw new ScriptEngineException(NoMethod);
            if (method == "set")
                Set(image, options);
            else
                OnStageEffectImage(image, method, options);
        }
    }

    void Set(BaseScriptResourceImage image, Dictionary<string, string> options)
    {
        // Has to come before "pos", because it puts the position back to zero: "align" with a
        // "pos" of 10,0,0 ends 10 beside the point, "align" alone on it.
        With(options, "align", point => (image.Align, image.AlignPosition) = (point, Vector3.Zero));
        With(options, "pos", value => image.AlignPosition = Text2Vector3(value));
        With(options, "sort", value => image.StageSort = Text2Float(value));
        With(options, "root", value => image.RootPosition = Text2Vector3(value));
        With(options, "scale", value => image.Scale = Text2Vector3(value));
        if (image is ScriptResourceImageChara chara)
        {
            With(options, "pose", pose => chara.Pose = pose);
            // "left" reverses and "right" does not; another word keeps the present side.
            With(options, "dir", side => chara.IsReversed = side == "left" || side != "right" && chara.IsReversed);
        }
        // A colour that is not 8 characters long leaves the present one, where "transColor" would
        // throw.
        With(options, "color", value => image.Color = value.Length == 8 ? Text2Color(value) : image.Color);
    }
}
