using System.Numerics;

namespace Lumo;

/// <summary>A skill's backdrop: the board darkens, and an effect plays behind the pieces until the skill ends.</summary>
public sealed class PuzzleBgEffectController : Component
{
    PuzzleEffectController? _effect;
    string _closeAnimationName = "";
    float _duration;

    /// <summary>How far the backdrop has come, from 0 to 1.</summary>
    float _share;
    Routine? _fade;

    /// <summary>What makes way for the backdrop.</summary>
    public Image[] FadeImages { get; set; } = [];

    /// <summary>The dark ground on which the backdrop plays.</summary>
    public Image ImageStageMask { get; set; } = null!;

    /// <summary>What takes the backdrop's colour: the sky, and the board's frame with it.</summary>
    public Image[] Sky { get; set; } = [];

    public Color SkyTint { get; set; } = Color.White;

    public bool IsOpened => _duration > 0 || _effect is not null;

    /// <param name="closeAnimationName">The state with which the effect leaves, or the empty text.</param>
    /// <param name="duration">Seconds of the fade, in and later out.</param>
    public void Open(string effectName, Vector3 pos, string closeAnimationName, float duration)
    {
        // A backdrop has no lifetime, so one that was forgotten here would stay for good.
        End(_effect);
        _effect = PuzzleEffectManager.Inst?.InvokeEffect(pos, effectName);
        (_closeAnimationName, _duration) = (closeAnimationName, duration);
        FadeTo(1);
    }

    public void Close()
    {
        FadeTo(0);
        if (_effect is not null)
            Start(Dismiss(_effect, _closeAnimationName, _duration));
        (_effect, _duration) = (null, 0);
    }

    protected override void OnCreate() => Show(0);

    static void End(PuzzleEffectController? effect)
    {
        if (effect.Exists())
            PuzzleEffectManager.Inst?.CleanEffect(effect);
    }

    IEnumerator<Wait> Dismiss(PuzzleEffectController effect, string animation, float seconds)
    {
        if (animation.Length == 0)
        {
            yield return Wait.Seconds(seconds);
        }
        else if (effect.Animators is [var first, ..])
        {
            foreach (var animator in effect.Animators)
            {
                if (animator == first || animator.Controller?.Find(animation) is not null)
                    animator.Play(animation);
            }
            yield return Wait.Frame;
            if (first.Exists())
                yield return new WaitForAnimation(first);
        }
        // The next skill may have taken this very copy meanwhile.
        if (effect != _effect)
            End(effect);
    }

    void FadeTo(float goal)
    {
        Stop(_fade);
        _fade = Start(Fade(goal, _duration));
    }

    IEnumerator<Wait> Fade(float goal, float seconds)
    {
        var start = _share;
        for (var time = 0f; time < seconds; time += Time.Delta)
        {
            Show(float.Lerp(start, goal, time / seconds));
            yield return Wait.Frame;
        }
        Show(goal);
    }

    void Show(float share)
    {
        _share = share;
        ImageStageMask.Color = ImageStageMask.Color.WithAlpha(share);
        foreach (var image in FadeImages)
            image.Color = image.Color.WithAlpha(1 - share);
        foreach (var image in Sky)
            image.Color = Color.Mix(Color.White, SkyTint, share).WithAlpha(image.Color.A);
    }
}
