/*
 * Turns the method and parameters of a picture or sound command into an effect object and gives it
 * to the controller of that picture or sound. OnStageEffectImage and OnStageEffectAudio both read
 * the timing first, then choose the effect by method, and pass it to Begin. Errors in the choice
 * are thrown before Begin runs, so a refused command adds no effect.
 */
using System.Numerics;
using static Tamrin.Ralto.Tessel.BaseScriptStageEffect;

namespace Tamrin.Ralto.Tessel;

/// <content>The methods that take time.</content>
public sealed partial class ScriptEngineADV
{
    /// <summary>
    /// Also the answer to an unknown method and to a "transColor" whose colour is not 8 characters
    /// long.
    /// </summary>
    const string MissingParameter = "パラメータが不足しています。";

    void OnStageEffectImage(BaseScriptResourceImage image, string method, Dictionary<string, string> options)
    {
        // Without parameters an effect starts at 0, lasts 0.5 and runs linear; an easing must be
        // spelled as the enum has it, since Enum.Parse heeds case.
        var (start, duration, easing) = TimingOf(options);
        // The order of the cases matters: "move" with an align has to stand before the plain
        // "move", which takes the rest.
        Begin(
            image.Controller,
            method switch
            {
                "move" when options.TryGetValue("align", out var align) => new ScriptStageEffectImageMove(
                    start,
                    duration,
                    easing,
                    align,
                    To()
                ),
                "move" => new ScriptStageEffectImageAlignMove(start, duration, easing, To()),
                "slideIn" => new ScriptStageEffectImageSlideIn(
                    start,
                    duration,
                    easing,
                    Need("dir"),
                    Need("align"),
                    To()
                ),
                "slideOut" => new ScriptStageEffectImageSlideOut(start, duration, easing, Need("dir")),
                // A quake of negative length lasts until it is cleared.
                "quake" => new ScriptStageEffectImageRootQuake(
                    start,
                    duration < 0 ? float.MaxValue : duration,
                    easing,
                    new Vector3(Text2Float(Need("dx")), Text2Float(Need("dy")), 0),
                    Text2Float(Need("interval")),
                    Text2Bool(options.GetValueOrDefault("random", "false"))
                ),
                "jump" => new ScriptStageEffectImageRootJump(start, duration, Text2Float(Need("height"))),
                "transColor" when Need("color") is { Length: 8 } color => new ScriptStageEffectImageColor(
                    start,
                    duration,
                    easing,
                    Text2Color(color)
                ),
                "fadeIn" => new ScriptStageEffectImageFadeIn(
                    start,
                    duration,
                    easing,
                    Text2Color(options.GetValueOrDefault("color", "ffffffff")),
                    Need("align"),
                    To()
                ),
                "fadeOut" => new ScriptStageEffectImageFadeOut(start, duration, easing),
                _ => throw new ScriptEngineException(MissingParameter),
            }
        );

        // Runs only for the case that is being tried, so a method demands no more than its own
        // parameters; an empty value passes, because only null is refused.
        string Need(string key) => options.GetValueOrDefault(key) ?? throw new ScriptEngineException(MissingParameter);
        // Without "to" the offset is zero, so a "move" with an align ends on the point itself;
        // with "10,0,0" it ends 10 to the side of it.
        Vector3 To() => Text2Vector3(options.GetValueOrDefault("to", "0,0,0"));
    }

    /// <param name="title">The sound that is meant; an effect on another than the present one is a mistake.</param>
    void OnStageEffectAudio(ScriptResourceAudio audio, string title, string method, Dictionary<string, string> options)
    {
        var (start, duration, easing) = TimingOf(options);
        // A change of volume or a fade out needs the present title or "*", while a fade in brings
        // its own title and so refuses "*". A known method that fails its condition falls to the
        // case for invalid parameters, an unknown one to the last.
        Begin(
            audio.Controller,
            method switch
            {
                "transVolume" when IsCurrent(audio, title) && options.TryGetValue("volume", out var volume) =>
                    new ScriptStageEffectAudioVolume(start, duration, easing, Text2Float(volume)),
                "fadeIn" when title != Everything => new ScriptStageEffectAudioFadeIn(
                    start,
                    duration,
                    easing,
                    title,
                    Text2Float(options.GetValueOrDefault("volume", "1"))
                ),
                "fadeOut" when IsCurrent(audio, title) => new ScriptStageEffectAudioFadeOut(start, duration, easing),
                "transVolume" or "fadeIn" or "fadeOut" => throw new ScriptEngineException("パラメータが無効です。"),
                _ => throw new ScriptEngineException(MissingParameter),
            }
        );
    }

    (float Start, float Duration, EasingType Easing) TimingOf(Dictionary<string, string> options) =>
        (
            Text2Float(options.GetValueOrDefault("start", "0")),
            Text2Float(options.GetValueOrDefault("duration", "0.5")),
            Enum.Parse<EasingType>(options.GetValueOrDefault("easing", "linear"))
        );

    /// <summary>Begins an effect. For a reader who skips it is over at once.</summary>
    void Begin(ScriptStageEffectController controller, BaseScriptStageEffect effect)
    {
        // Comes before the clearing, which would otherwise miss this effect and leave it running
        // for a skipping reader.
        controller.AddStageEffect(effect);
        if (IsSkip)
            controller.ClearStageEffectAll();
    }
}
