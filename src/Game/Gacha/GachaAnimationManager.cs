using System.Numerics;
using static Lumo.AppDefine;
using static Lumo.CharacterMotionController;

namespace Lumo;

/// <summary>
/// The draw, a scene that is loaded beside one with a room. Some of the box's characters run round the machine and dive
/// into it, a capsule rolls out, and the drawn one is in it. The scene's clips set the pace; this class casts the roles.
/// </summary>
public sealed class GachaAnimationManager : Component
{
    public const float MusicFadeSeconds = 0.2f;

    const float FadeSeconds = 0.5f;

    /// <summary>Seconds in which the ring comes to a stop.</summary>
    const float BrakingSeconds = 0.4f;
    const float HitScale = 0.8f;

    /// <summary>What the clips play by <see cref="PlaySE"/>, from 1: the machine at work, the capsule, and who is in it.</summary>
    static readonly string[] Sounds = [SE.GACHA_02, SE.GACHA_03, SE.GACHA_04];

    /// <summary>What the machine is fed and the drawn character gets: its id, and its picture below the sweets' root.</summary>
    static readonly Dictionary<GachaType, (int ID, string Staged)> Sweets = new()
    {
        [GachaType.GACHA_TYPE_SWEET] = (SWEETS_CAKE_ID, "Cake"),
        [GachaType.GACHA_TYPE_NORMAL] = (SWEETS_CANDY_ID, "Candy"),
        [GachaType.GACHA_TYPE_PICKUP] = (SWEETS_KONPEITO_ID, "Konpeito"),
    };

    readonly List<CharacterController> _characters = [];
    CharacterController? _hitCharacter;
    Camera _roomCamera = null!;
    (int Order, float Height) _roomCameraBefore;
    float _gachaCameraHeight;
    Routine? _animationRoutine;
    float _circleAnimationSpeed;
    int _sweetsID;
    int _soundID = SoundManager.INVALID_SE_UNIQUE_ID;

    public Camera GachaCamera { get; set; } = null!;

    /// <summary>The whole stage, hidden until the animation starts.</summary>
    public SceneObject EggGachaRoot { get; set; } = null!;

    /// <summary>Where the drawn character appears; the stage's clip shows it when the capsule opens.</summary>
    public SceneObject CharacterRoot { get; set; } = null!;

    /// <summary>The places in the ring.</summary>
    public SceneObject[] CharacterParents { get; set; } = [];
    public Animator CircleAnimator { get; set; } = null!;
    public SceneObject SweetsRoot { get; set; } = null!;
    public SceneObject CanvasSkip { get; set; } = null!;

    /// <summary>An animation that can be skipped waits for the player's tap, also when it has played to its end.</summary>
    public bool IsFinished { get; private set; }

    public static IEnumerator<Wait> PreloadSoundData()
    {
        yield return SoundManager.Inst.PreloadBGM(BGM.GACHA, parmanent: false, isLocal: false);
        yield return SoundManager.Inst.PreloadForScene(Sounds);
    }

    /// <summary>Loads the scene, plays it and unloads it. The screen is covered before, and is covered again afterwards.</summary>
    public static IEnumerator<Wait> Play(GachaType type, GachaResultData data, bool isCanNotSkip)
    {
        yield return Scenes.LoadBeside(SceneName.GachaAnime);
        var stage = Scenes.Get<GachaAnimationManager>()!;
        yield return stage.Start(stage.InitAnimation(type, data, isCanNotSkip));
        SoundManager.Inst.PlayBGM(BGM.GACHA, MusicFadeSeconds, fromTimeKept: false);
        stage.StartAnimation(isCanNotSkip);
        yield return Wait.Until(() => stage.IsFinished);
        yield return SceneChanger.Inst.FadeOut(FadeSeconds);
        stage.Cleanup();
        Scenes.Unload(SceneName.GachaAnime);
        Resources.FreeUnused();
    }

    /// <summary>
    /// Who stands in the ring: the drawn character first, then others that are still in the box. If too few are left to
    /// fill the ring, those that have run out stand in, and after them whoever is left.
    /// </summary>
    public static List<int> ChooseCast(int hitID, IReadOnlyDictionary<int, int> quantities, int slots)
    {
        var isLeft = Shuffled(quantities).ToLookup(static entry => entry.Value > 0, static entry => entry.Key);
        var others = isLeft[true].Where(id => id != hitID);
        var decoys = isLeft[true].Count() >= slots ? others : isLeft[false].Concat(others);
        return [.. decoys.Prepend(hitID).Take(slots)];
    }

    /// <summary>Loads all that the animation needs.</summary>
    public IEnumerator<Wait> InitAnimation(GachaType type, GachaResultData data, bool isCanNotSkip)
    {
        if (data.LotCharacterList is not [var hit, ..])
            yield break;
        var cast = ChooseCast(hit.ID, data.QuantityDict, CharacterParents.Length);
        foreach (var (id, slot) in cast.Zip(Shuffled(CharacterParents)))
            yield return CharacterResourceManager.Inst.LoadCharacter(
                id,
                loaded => Stage(loaded, slot),
                isShowLoadingIcon: false
            );
        _hitCharacter = _characters.Find(character => character.CharacterID == hit.ID);
        (_sweetsID, var staged) = Sweets[type];
        SweetsRoot.Need(staged).Show();
        CanvasSkip.Active = !isCanNotSkip;
        yield return Start(PreloadSoundData());
    }

    public Routine StartAnimation(bool isCanNotSkip)
    {
        // The room is the stage's backdrop, so its camera comes before whatever else the scene below shows.
        _roomCamera.Order = GachaCamera.Order - 1;
        return _animationRoutine = Start(Animate(isCanNotSkip));
    }

    public void StopAnimation()
    {
        IsFinished = true;
        _animationRoutine?.Stop();
    }

    /// <summary>Gives the room its camera back, before the scene is unloaded, and stops a machine that was skipped.</summary>
    public void Cleanup()
    {
        SoundManager.Inst.StopSE(_soundID);
        EggGachaRoot.Hide();
        (_roomCamera.Order, _roomCamera.Height) = _roomCameraBefore;
    }

    public void PlaySE(int index)
    {
        if (IsFinished || Sounds.ElementAtOrDefault(index - 1) is not { } sound)
            return;
        var id = SoundManager.Inst.PlaySE(sound);
        // The fanfare for who was in the machine rings out, however soon the player goes on.
        _soundID = sound == SE.GACHA_04 ? SoundManager.INVALID_SE_UNIQUE_ID : id;
    }

    protected override void OnCreate()
    {
        EggGachaRoot.SetLayer(Layer.Stage);
        _roomCamera = Scenes.Need("RoomCamera").Need<Camera>();
        _roomCameraBefore = (_roomCamera.Order, _roomCamera.Height);
        _gachaCameraHeight = GachaCamera.Height;
    }

    protected override void OnLateUpdate()
    {
        if (!EggGachaRoot.Active)
            return;
        _roomCamera.Height = _roomCameraBefore.Height * GachaCamera.Height / _gachaCameraHeight;
        if (_circleAnimationSpeed > 0)
            CircleAnimator.Speed = _circleAnimationSpeed = Math.Max(
                _circleAnimationSpeed - Time.Delta / BrakingSeconds,
                0
            );
    }

    static List<T> Shuffled<T>(IEnumerable<T> things) => [.. things.OrderBy(static _ => Luck.Decoration.Next())];

    void Stage(CharacterResource loaded, SceneObject slot)
    {
        if (loaded.Object.OrNone() is not { } model || IsGone)
            return;
        Put(model, slot, yaw: 180, scale: 1);
        model.SetLayer(Layer.Stage);
        model.Need<CharacterShadow>().Enabled = false;
        _characters.Add(model.Need<CharacterController>());
    }

    static void Put(SceneObject model, SceneObject parent, float yaw, float scale)
    {
        model.SetParent(parent);
        model.Place.LocalPosition = Vector3.Zero;
        model.Place.LocalAngles = new Vector3(0, yaw, 0);
        model.Place.LocalScale = new Vector3(scale);
    }

    IEnumerator<Wait> Animate(bool isCanNotSkip)
    {
        EggGachaRoot.Show();
        _characters.ForEach(LetRun);
        Object.Need<Animator>().SetTrigger("start");
        yield return SceneChanger.Inst.FadeIn(FadeSeconds);
        yield return new WaitForAnimation(CircleAnimator, "Coast");
        _circleAnimationSpeed = 1;
        yield return Wait.Until(() => CharacterRoot.Active);
        if (_hitCharacter is not null)
            yield return Start(Introduce(_hitCharacter));
        if (isCanNotSkip)
            IsFinished = true;
    }

    static void LetRun(CharacterController character)
    {
        (character.OnSelectWindow, character.AutoEyeChange) = (true, false);
        character.ChangeEyesMode(CharacterController.EyeType.LAUGH);
        character.MotionController.PlayImmediately(AnimationName.RUN_LOOP);
    }

    /// <summary>The drawn character lands in its capsule, gets up, and eats its sweets.</summary>
    IEnumerator<Wait> Introduce(CharacterController hit)
    {
        Put(hit.Object, CharacterRoot, yaw: 0, HitScale);
        (hit.OnSelectWindow, hit.AutoEyeChange) = (true, true);
        var animator = hit.Object.GetInChildren<Animator>()!;
        foreach (var motion in (string[])[AnimationName.SIT_START, AnimationName.STAND_START])
        {
            animator.Play(motion);
            yield return Wait.Frame;
            yield return new WaitForAnimation(animator);
        }
        hit.GiveCandy(_sweetsID);
        animator.Play(AnimationName.SWEET);
        yield return new WaitForAnimation(animator, AnimationName.STAND_LOOP);
    }
}
