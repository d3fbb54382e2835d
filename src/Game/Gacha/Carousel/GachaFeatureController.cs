using System.Numerics;
using static Lumo.CharacterMotionController;

namespace Lumo;

/// <summary>
/// Shows a box's featured characters one at a time, with the neighbours at its sides. At a change the one in the middle
/// runs out, and the next runs in from the other side and does its trick.
/// </summary>
public sealed partial class GachaFeatureController : Component
{
    /// <summary>How far from the middle a character is out of view.</summary>
    const float WingX = 2;
    const float SecondsBeforeAppeal = 1;
    const float AppealBlendSeconds = 0.1f;

    /// <summary>How closely a flick has to follow the horizontal, as the cosine of its angle.</summary>
    const float MinFlickShare = 0.8f;

    /// <summary>What was last asked for. It is shown again after the carousel was hidden.</summary>
    Choice? _wanted;

    /// <summary>A change that hasn't begun yet.</summary>
    Choice? _pending;

    /// <summary>From a request until its character has been loaded; next and previous are ignored meanwhile.</summary>
    bool _isChanging = true;
    CharacterController? _featureCharacter;

    public Label TextName { get; set; } = null!;
    public Label TextDetail { get; set; } = null!;
    public SceneObject Center { get; set; } = null!;
    public GachaFeatureSide Left { get; set; } = null!;
    public GachaFeatureSide Right { get; set; } = null!;
    public FlickEvent Flick { get; set; } = null!;

    /// <summary>The models' size in the units in which they walk.</summary>
    public float ModelScale { get; set; } = 1;

    /// <summary>Each shows while there is a neighbour on its side.</summary>
    public SceneObject ArrowPrev { get; set; } = null!;
    public SceneObject ArrowNext { get; set; } = null!;

    /// <summary>The first character stands there, or there is none to wait for.</summary>
    public bool IsReady { get; private set; }

    /// <summary>The model in the middle, or none.</summary>
    public SceneObject? FeatureCharaObject => _featureCharacter.OrNone()?.Object;

    /// <summary>Shows another list from its first character. Without a list, whoever is on show stays.</summary>
    public void ChangeFeatureInfo(FeatureInfo? nextFeatureInfo)
    {
        if (nextFeatureInfo is null)
            (IsReady, _isChanging) = (true, true);
        else
            Request(new Choice(nextFeatureInfo, 0, IsReverse: false));
    }

    public void ChangeNextCharcter() => Step(+1);

    public void ChangePrevCharcter() => Step(-1);

    protected override void OnCreate() => Flick.OnFlick.Add(OnFlick);

    protected override void OnEnable()
    {
        if (_wanted is not null)
            Request(_wanted);
    }

    protected override void OnDisable()
    {
        _featureCharacter = null;
        StopWalking();
        DestroyModels();
    }

    protected override void OnLateUpdate()
    {
        if (_pending is not { } choice || _isMoveOut || _isLoadingCharacter)
            return;
        _pending = null;
        StopAll();
        Start(ShowFeatureCharacter(choice));
    }

    void OnFlick(Vector2 direction)
    {
        if (MathF.Abs(direction.X) > MinFlickShare)
            Step(-Math.Sign(direction.X));
    }

    void Step(int by)
    {
        if (!_isChanging && _wanted?.NeighbourID(by) is not null)
            Request(_wanted with { Index = _wanted.Index + by, IsReverse = by < 0 });
    }

    void Request(Choice choice) => (_wanted, _pending, _isChanging) = (choice, choice, true);

    IEnumerator<Wait> ShowFeatureCharacter(Choice choice)
    {
        var entranceX = _featureCharacter is null ? 0 : (choice.IsReverse ? -WingX : WingX);
        if (_featureCharacter is not null)
            yield return Start(SendOff(-entranceX));
        if (choice.NeighbourID(0) is { } id)
            yield return Start(LoadCharacter(id, model => PutInCenter(model, entranceX)));
        Introduce(choice);
        if (_featureCharacter is not { } character)
            yield break;
        if (entranceX != 0)
            MoveStart(0, isMoveOut: false);
        yield return Wait.While(() => _isMove);
        if (choice.NeighbourID(+1) is { } next)
            Right.In(next);
        if (choice.NeighbourID(-1) is { } previous)
            Left.In(previous);
        yield return Wait.Seconds(SecondsBeforeAppeal);
        yield return Start(
            character.MotionController.CrossFadeToSpecificMotion(AnimationName.SPECIAL, AppealBlendSeconds)
        );
    }

    IEnumerator<Wait> SendOff(float exitX)
    {
        Left.Out();
        Right.Out();
        MoveStart(exitX, isMoveOut: true);
        yield return Wait.While(() => _isMoveOut);
        FeatureCharaObject?.Hide();
        _featureCharacter = null;
    }

    void PutInCenter(SceneObject model, float x)
    {
        _featureCharacter = model.Need<CharacterController>();
        model.SetParent(Center);
        (model.Place.LocalPosition, model.Place.LocalRotation) = (new Vector3(x, 0, 0), Quaternion.Identity);
        StopWalking();
    }

    void Introduce(Choice choice)
    {
        (IsReady, _isChanging) = (true, _pending is not null);
        TextName.Text = choice.List.NameList.ElementAtOrDefault(choice.Index) ?? "";
        TextDetail.Text = choice.List.MessageList.ElementAtOrDefault(choice.Index) ?? "";
        TextDetail.Object.GetInParents<Animator>()?.Play("Say");
        ArrowPrev.Active = choice.NeighbourID(-1) is not null;
        ArrowNext.Active = choice.NeighbourID(+1) is not null;
    }

    /// <summary>A place in a list, and the direction from which it was reached.</summary>
    sealed record Choice(FeatureInfo List, int Index, bool IsReverse)
    {
        /// <summary>The character so many places further on; none beyond the list's ends.</summary>
        public int? NeighbourID(int by) =>
            Index + by >= 0 && Index + by < List.CharacterIDList.Length ? List.CharacterIDList[Index + by] : null;
    }
}
