using System.Numerics;
using static Lumo.DialogManager;

namespace Lumo;

/// <summary>
/// A hint of the tutorial: it lights the one thing that the player is to touch, keeps every finger off the rest, and
/// says a few words. The template chooses the words, and with its component how the finger moves.
/// </summary>
public abstract class GuideDialog : BaseDialog
{
    const string Folder = "Screens/Tutorial/Dialogs/";
    const string Sound = AppDefine.SE.COMMU_PECK;

    /// <summary>The mask's status.</summary>
    const int FramedWindow = 2;

    /// <summary>How much more than the thing itself is lit. Any neighbour in it could be touched.</summary>
    const float Margin = 6;

    /// <summary>Between the light and the screen's edge, where its frame must fit in.</summary>
    const float FrameRoom = 14;

    const float HeaderHeight = 136;

    /// <summary>Seconds in which the hint gives way to a dialog before it, and comes back.</summary>
    const float HideSeconds = 0.12f;

    /// <summary>How far a character reaches out of its box: aside, and upwards with its ears.</summary>
    static readonly Vector2 Limbs = new(24, 76);

    TargetMaskController _mask = null!;
    SceneObject _speech = null!;
    CanvasGroup _all = null!;
    Func<SceneObject?> _findWanted = static () => null;
    Func<SceneObject?>? _findLit;

    /// <summary>The words stand below the header, for a thing that is chosen by what is written around it.</summary>
    public bool SpeaksFromTop { get; set; }

    protected Image Finger { get; private set; } = null!;

    /// <summary>Between the light and the words, where the finger may be.</summary>
    protected virtual float SpeechDistance => 56;

    /// <summary>The player has done what was wanted, and the hint stays only to let that be seen.</summary>
    protected bool IsDone { get; private set; }

    /// <summary>
    /// Gives a hint as soon as there is something to point at, and ends when the hint has gone. Nothing else can be
    /// touched from the beginning on, nor between two hints that follow each other.
    /// </summary>
    /// <param name="name">The template's.</param>
    /// <param name="findWanted">The thing to be touched. It is looked for again in every frame.</param>
    /// <param name="isDone">Whether the player has done it.</param>
    /// <param name="seeOut">What the hint stays for after that, without its finger.</param>
    /// <param name="findLit">What may be touched, where that is more than the thing that the finger points at.</param>
    public static IEnumerator<Wait> Show(
        string name,
        Func<SceneObject?> findWanted,
        Func<bool> isDone,
        Func<Wait>? seeOut = null,
        Func<SceneObject?>? findLit = null
    )
    {
        GuideDialog? guide = null;
        using (new Busy(isSilent: true))
        {
            yield return SoundManager.Inst.PreloadForScene(Sound);
            yield return Wait.Until(() => findWanted() is not null);
            var param = new DialogParams(DialogSize.AUTO)
            {
                OnInit = dialog =>
                {
                    guide = (GuideDialog)dialog;
                    (guide._findWanted, guide._findLit) = (findWanted, findLit);
                },
            };
            yield return DialogManager.Inst.CreateDialogAsync(Folder + name, DialogType.NONE, param);
            SoundManager.Inst.PlaySE(Sound);
            // By then the mask has its window at the right place.
            yield return Wait.Frame;
            yield return Wait.Frame;
        }
        yield return Wait.Until(isDone);
        guide!.IsDone = true;
        guide.Finger.Object.Hide();
        if (seeOut is not null)
            yield return seeOut();
        using (new Busy(isSilent: true))
            yield return DialogManager.Inst.DeleteDialog(guide.DialogID);
    }

    /// <summary>Points at a button until it is pressed.</summary>
    public static IEnumerator<Wait> ShowButton(string name, Func<SceneObject?> findButton)
    {
        Button? button = null;
        var isPressed = false;
        return Show(name, FindAndListen, () => isPressed);

        SceneObject? FindAndListen()
        {
            if (button is null && findButton() is { } found)
                (button = found.Need<Button>()).Clicked.Add(OnPressed);
            return button.OrNone()?.Object;
        }

        void OnPressed()
        {
            isPressed = true;
            button!.Clicked.Remove(OnPressed);
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _mask = Object.Need<TargetMaskController>("TargetMask");
        _mask.HighLight = true;
        _mask.Object.Need<Animator>().Set("status", FramedWindow);
        _speech = _window.Need("Speech");
        Finger = _window.Need<Image>("ImageFinger");
        _all = Get<CanvasGroup>()!;
    }

    /// <summary>After everything has moved.</summary>
    protected override void OnLateUpdate()
    {
        GiveWay();
        if (_findWanted().OrNone() is not { } wanted)
            return;
        var light = WithinScreen(LightOn(_findLit?.Invoke() ?? wanted));
        // Between whole points, the dark panels would leave bright seams.
        (_mask.X, _mask.Y) = (MathF.Round(light.Center.X), MathF.Round(light.Center.Y));
        (_mask.Width, _mask.Height) = (2 * MathF.Round(light.Width / 2), 2 * MathF.Round(light.Height / 2));
        PlaceSpeech(light);
        Point(wanted);
    }

    /// <summary>What is lit, in points from the middle of the screen: the thing, and the signs that stick out of it.</summary>
    protected virtual Rect LightOn(SceneObject wanted) =>
        wanted
            .Children.Where(static child => child.IsShown && child.Get<Image>() is not null)
            .Aggregate(Around(wanted), static (light, sign) => Around(light, AroundAtRest(sign)));

    /// <summary>Moves the finger.</summary>
    protected abstract void Point(SceneObject wanted);

    protected static Rect AroundCharacter(SceneObject character)
    {
        var body = Around(character);
        return new Rect(body.X - Limbs.X, body.Y, body.Width + 2 * Limbs.X, body.Height + Limbs.Y);
    }

    protected static Rect Around(SceneObject thing)
    {
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var corner in CornersOf(thing))
        {
            var seen = OnScreen(thing, corner);
            (low, high) = (Vector2.Min(low, seen), Vector2.Max(high, seen));
        }
        return Between(low - new Vector2(Margin), high + new Vector2(Margin));
    }

    /// <summary>Signs bob, and the frame would bob with them.</summary>
    static Rect AroundAtRest(SceneObject sign)
    {
        var (middle, half) = (
            sign.Place.LocalPosition + new Vector3(sign.Place.Rect.Center, 0),
            sign.Place.Rect.Size / 2
        );
        var (low, high) = (middle - new Vector3(half, 0), middle + new Vector3(half, 0));
        return Between(OnScreen(sign.Parent!, low), OnScreen(sign.Parent!, high));
    }

    protected static Rect Around(Rect one, Rect other) =>
        Between(Vector2.Min(one.Corner, other.Corner), Vector2.Max(one.Corner + one.Size, other.Corner + other.Size));

    /// <summary>Where a point of a thing is seen, from the middle of the screen.</summary>
    protected static Vector2 OnScreen(SceneObject thing, Vector3 local)
    {
        var seen = (Camera.Showing(thing) ?? Camera.Main!).ToScreen(thing.Place.ToWorldPoint(local));
        return new Vector2(seen.X, seen.Y) - Screen.Size / 2;
    }

    static Rect WithinScreen(Rect light)
    {
        var corner = Screen.Size / 2 - new Vector2(FrameRoom);
        return Between(Vector2.Max(light.Corner, -corner), Vector2.Min(light.Corner + light.Size, corner));
    }

    static Rect Between(Vector2 low, Vector2 high) => new(low.X, low.Y, high.X - low.X, high.Y - low.Y);

    /// <summary>Those of a control's rectangle, or of the box of a thing in the room.</summary>
    static IEnumerable<Vector3> CornersOf(SceneObject thing)
    {
        var box = thing.Get<BoxCollider>();
        var (middle, half) = box is null
            ? (new Vector3(thing.Place.Rect.Center, 0), new Vector3(thing.Place.Rect.Size / 2, 0))
            : (box.Center, box.Size / 2);
        return from x in (float[])[-1, 1]
            from y in (float[])[-1, 1]
            from z in (float[])[-1, 1]
            select middle + half * new Vector3(x, y, z);
    }

    /// <summary>Nothing of the hint looks out from under what the player is to read or see first.</summary>
    void GiveWay()
    {
        var step = Time.RealDelta / HideSeconds;
        var isCovered = DialogManager.Inst.HasOpenAfter(OpeningNumber);
        _all.Alpha = Math.Clamp(_all.Alpha + (isCovered ? -step : step), 0, 1);
    }

    /// <summary>As a rule on the side of the light that has more room.</summary>
    void PlaceSpeech(Rect light)
    {
        var half = _speech.Place.Size.Y / 2;
        var distance = SpeechDistance + half;
        var y =
            SpeaksFromTop ? Screen.Height / 2 - HeaderHeight - half
            : light.Center.Y < 0 ? light.Top + distance
            : light.Y - distance;
        _speech.Place.AnchoredPosition = new Vector2(0, y);
    }
}
