using System.Numerics;

namespace Lumo;

/// <summary>
/// Changes from one scene to another behind a cover that shows a tip and the dancing leader. The new scene lifts the
/// cover when it is ready, by running <see cref="End"/>.
/// </summary>
public sealed class SceneChanger : Component
{
    /// <summary>How long the cover's clips last at their own speed.</summary>
    const float FadeClipLength = 0.5f;

    /// <summary>The least time in seconds that a tip shows: most scenes load so fast that it would only flicker.</summary>
    const float MinTipSeconds = 0.4f;

    static readonly string[] Dances = ["action_07_loop", "action_06_loop", "action_03_loop"];
    static readonly Vector3 OutOfView = new(-600, 0, 0);

    static SceneChanger? _inst;

    readonly SceneData _sceneData = new();
    SceneObject _loading = null!;
    Animator _animator = null!;
    Image _imageFade = null!;
    SceneObject _mainCharacterRoot = null!;
    SceneObject _subCharacterRoot = null!;
    SceneObject? _mainCharacter;
    double _performanceEnd;

    /// <summary>The show that a scene has asked for. Its tip may still be loading when the cover is to go.</summary>
    Routine? _ownPerformance;

    /// <summary>The cover is being lifted, and is to be hidden when its fade ends. A new change clears this.</summary>
    bool _isLifting;

    /// <summary>The change under way, until its scene has loaded.</summary>
    Change? _change;

    /// <summary>A change that <see cref="Reset"/> stopped before its scene was there.</summary>
    Change? _stoppedChange;

    public static SceneChanger Inst => Manager.Find(ref _inst);

    public bool Initialized { get; private set; }

    /// <summary>From the moment the cover comes until it begins to go.</summary>
    public bool IsLoading { get; private set; }

    public string CurrentName { get; private set; } = AppDefine.SceneName.Title;

    /// <summary>Starts a change. Unless forced, one to the scene that is already there does nothing.</summary>
    public void Begin(string sceneName, IReadOnlyDictionary<string, object?>? param, float fadeTime, bool isForce)
    {
        if (IsLoading || (!isForce && Scenes.Active.Name == sceneName))
            return;
        _stoppedChange = null;
        _sceneData.Clear();
        _sceneData.SetParam(param);
        Start(Load(new Change(sceneName, fadeTime)));
    }

    public void ReturnToTitle() => Begin(AppDefine.SceneName.Title, param: null, fadeTime: 0.5f, isForce: true);

    /// <summary>The parameters that were passed to <see cref="Begin"/> for the present scene.</summary>
    public IReadOnlyDictionary<string, object?> GetParam() => _sceneData.GetParam();

    /// <summary>Lifts the cover; the new scene runs this when it can be seen.</summary>
    public Routine End(float fadeTime) => Start(ShowScene(fadeTime));

    /// <summary>Puts a tip and the dancing leader on a cover that a scene has drawn over itself.</summary>
    public void ShowPerformance() => _ownPerformance = Start(ShowPerformance(CurrentName));

    public Routine FadeOut(float fadeTime) => Start(Cover(fadeTime));

    public Routine FadeIn(float fadeTime) => Start(Uncover(fadeTime));

    /// <summary>
    /// Stops the running change and leaves the cover up. A cover that was already being lifted is hidden at once.
    /// </summary>
    public void Reset()
    {
        StopAll();
        EndLifting();
        IsLoading = false;
        (_stoppedChange, _change) = (_change ?? _stoppedChange, null);
        EndLoadingPerformance();
    }

    /// <summary>Runs a change again that <see cref="Reset"/> stopped half-way: nothing else would lift its cover.</summary>
    public void ContinueStopped()
    {
        if (_stoppedChange is not { } change || IsLoading)
            return;
        _stoppedChange = null;
        Start(Load(change));
    }

    protected override void OnCreate()
    {
        var canvas = Scenes.Need("CommonCanvas");
        _loading = canvas.Need("Loading");
        _animator = _loading.Need<Animator>();
        _imageFade = _loading.Need<Image>("ImageFade");
        _loading.Hide();
        var things = Scenes.Need("Common3DObject");
        _mainCharacterRoot = things.Need("MainCharacterRoot");
        _subCharacterRoot = things.Need("SubCharacterRoot");
        foreach (var kept in (SceneObject[])[Scenes.Need("CommonCamera"), things])
        {
            kept.Survive();
            kept.Show();
        }
        Initialized = true;
    }

    protected override void OnUpdate()
    {
        if (IsLoading)
            LoadingIconManager.Inst.Show();
    }

    IEnumerator<Wait> ShowScene(float fadeTime)
    {
        _isLifting = true;
        yield return Wait.Until(() => _ownPerformance is not { HasEnded: false } && Time.RealNow >= _performanceEnd);
        RemoveTip();
        yield return FadeIn(fadeTime);
        Log.Info($"uncovered {CurrentName}");
    }

    IEnumerator<Wait> Cover(float fadeTime)
    {
        if (_isLifting)
            RemoveTip();
        _loading.Show();
        (IsLoading, _isLifting) = (true, false);
        _imageFade.FillOrigin = 1;
        // With the speed of the last fade, the cover would stand still before its time is over, or be late.
        _animator.Speed = fadeTime > 0 ? FadeClipLength / fadeTime : 1;
        _animator.SetTrigger("FadeOut");
        yield return Wait.Frame;
        yield return Wait.RealSeconds(fadeTime);
        LoadingIconManager.Inst.Show();
    }

    IEnumerator<Wait> Uncover(float fadeTime)
    {
        if (!_loading.Active)
        {
            EndLifting();
            yield break;
        }
        _isLifting = true;
        _imageFade.FillOrigin = 0;
        // A restarted change has set the "FadeOut" trigger a second time, which would bring the cover back.
        _animator.ResetTriggers();
        _animator.SetTrigger("FadeIn");
        yield return Wait.Frame;
        if (fadeTime > 0)
            _animator.Speed = FadeClipLength / fadeTime;
        else
            _animator.Play(_animator.CurrentState().Name, from: 1);
        LoadingIconManager.Inst.Hide();
        (IsLoading, _isLifting) = (false, true);
        yield return Wait.RealSeconds(fadeTime);
        EndLifting();
    }

    void EndLifting()
    {
        if (_isLifting)
        {
            _loading.Hide();
            RemoveTip();
        }
        _isLifting = false;
    }

    void RemoveTip()
    {
        TipsManager.Inst.Hide();
        EndLoadingPerformance();
    }

    IEnumerator<Wait> Load(Change change)
    {
        _change = change;
        yield return FadeOut(change.FadeTime);
        ParkCharacters(change.SceneName);
        yield return Start(ShowPerformance(change.SceneName));
        yield return Scenes.Load(AppDefine.SceneName.Empty);
        ResetServices();
        CurrentName = change.SceneName;
        yield return Scenes.Load(change.SceneName);
        _change = null;
        Resources.FreeUnused();
    }

    static void ParkCharacters(string sceneName)
    {
        if (sceneName == AppDefine.SceneName.Puzzle)
            CharacterResourceManager.Inst.ClearAndSaveResourceForPuzzle();
        else if (sceneName == AppDefine.SceneName.GachaTop)
            CharacterResourceManager.Inst.SaveResourceGacha();
    }

    /// <summary>Clears what the managers still hold of the old scene.</summary>
    static void ResetServices()
    {
        Common.Inst.CloseBlockScreen();
        SoundManager.Inst.UnloadSoundDataAll();
        DialogManager.Inst.Initialize();
        ErrorDialogManager.Inst.Reset();
        AuthErrorDialog.Reset();
        Common.Inst.ResetResumeCheck();
        NetManager.Inst.ResetConnector();
        Resources.FreeUnused();
    }

    IEnumerator<Wait> ShowPerformance(string sceneName)
    {
        yield return TipsManager.Inst.Show(sceneName);
        _performanceEnd = Time.RealNow + MinTipSeconds;
        if (!TipsManager.Inst.IsImage)
            StartLoadingPerformance();
    }

    /// <summary>Lets a copy of the leader dance on the cover.</summary>
    void StartLoadingPerformance()
    {
        var characters = CharacterResourceManager.Inst;
        if (characters.MainCharacter?.Object.OrNone() is not { } leader)
            return;
        // Parked as a pair, leader and companion are taken again by the next home, which destroys what stays parked.
        if (_change is not null)
            characters.SaveResourceGacha();
        else if (leader.Get<CharacterController>() is { CharacterType: not CharacterController.Type.NONE })
            return; // Home is about to be uncovered, and has taken them already.
        _mainCharacterRoot.Place.LocalPosition = new Vector3(0, 1, 0);
        _mainCharacterRoot.Place.LocalScale = new Vector3(2);
        // A home that covers itself while the title is on its way asks for a second show.
        _mainCharacter.OrNone()?.Destroy();
        _mainCharacter = leader.Copy(_mainCharacterRoot);
        characters.MainCharacter.SeparateFace(_mainCharacter);
        _mainCharacter.Show();
        _mainCharacter.Place.LocalPosition = new Vector3(0, -0.5f, -10);
        _mainCharacter.Place.LocalRotation = Quaternion.Identity;
        _mainCharacter.SetLayer(Layer.Common);
        _mainCharacter.Get<CharacterShadow>()?.Enabled = false;
        _mainCharacter.Get<Animator>()?.Play(Dances[Luck.Decoration.Next(Dances.Length)]);
    }

    void EndLoadingPerformance()
    {
        _mainCharacter.OrNone()?.Destroy();
        _mainCharacter = null;
        _mainCharacterRoot.Place.LocalPosition = OutOfView;
        _subCharacterRoot.Place.LocalPosition = OutOfView;
    }

    sealed record Change(string SceneName, float FadeTime);
}
