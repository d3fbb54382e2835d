namespace Lumo;

/// <summary>Shows a tip while scenes change: a line of advice, or a picture.</summary>
public sealed class TipsManager : Component
{
    static readonly TipsData[] Intro =
    [
        .. Enumerable.Range(1, 3).Select(i => new TipsData { IsImage = true, FileName = $"intro_chara_1027_{i}" }),
    ];

    static TipsManager? _inst;

    SceneObject _tipsWindow = null!;
    Label _text = null!;
    Image _intro = null!;
    TipsData? _currentTipsData;

    public enum Type
    {
        ALL = 0,
        HOME = 1,
        PUZZLE = 2,
        MULTI = 3,
        MISSION = 4,
        EVENT = 5,
        CHARACTER_SELECT = 6,
        GACHA = 7,
        OTHER = 8,
    }

    public static TipsManager Inst => Manager.Find(ref _inst);

    public bool Initialized { get; private set; }

    /// <summary>The tip chosen last is a picture.</summary>
    public bool IsImage => _currentTipsData is { IsImage: true };

    /// <summary>Chooses a tip for the scene that comes next. With none to choose from, the last one shows again.</summary>
    public Routine Show(string nextSceneName) => Start(ShowTip(nextSceneName));

    public void Hide()
    {
        _tipsWindow.Hide();
        _intro.Object.Hide();
        _intro.Sprite = null;
    }

    protected override void OnCreate()
    {
        var canvas = Scenes.Need("CommonCanvas");
        _tipsWindow = canvas.Need("TipsWindow");
        _text = canvas.Need<Label>("TipsText");
        _intro = canvas.Need<Image>("Introduction");
        Initialized = true;
    }

    static IReadOnlyList<TipsData> CandidatesFor(string sceneName)
    {
        var data = Common.Inst.Data;
        if (!data.User.IsPastIntro)
            return Intro;
        return sceneName switch
        {
            AppDefine.SceneName.Title => Intro,
            AppDefine.SceneName.Home => Of(Type.HOME, Type.CHARACTER_SELECT, Type.OTHER),
            AppDefine.SceneName.GachaTop => Of(Type.GACHA, Type.OTHER),
            AppDefine.SceneName.Puzzle when data.Mission.IsInEvent => Of(Type.EVENT)
                .FindAll(tip => tip.SubType == (int)data.OpenEventType),
            AppDefine.SceneName.Puzzle => Common.Inst.PuzzleSetupInfo.PlayMode == PuzzleSetupInfo.PuzzlePlayMode.MULTI
                ? Of(Type.PUZZLE, Type.MULTI, Type.OTHER)
                : Of(Type.PUZZLE, Type.MISSION, Type.OTHER),
            _ => data.TipsDataList,
        };

        List<TipsData> Of(params Type[] types) => data.TipsDataList.FindAll(tip => types.Contains((Type)tip.Type));
    }

    IEnumerator<Wait> ShowTip(string nextSceneName)
    {
        var candidates = CandidatesFor(nextSceneName);
        if (candidates.Count > 0)
            _currentTipsData = candidates[Luck.Decoration.Next(candidates.Count)];
        if (_currentTipsData is not { } tip)
            yield break;
        if (tip.IsImage)
        {
            yield return Start(ShowPicture(tip.FileName));
            yield break;
        }
        _text.Text = tip.Comment;
        _tipsWindow.Show();
        _text.Object.Show();
    }

    IEnumerator<Wait> ShowPicture(string packageName)
    {
        // On the way back to the title there may be no packages yet.
        if (!AssetBundleManager.Instance.IsInitialized)
            yield break;
        var load = AssetBundleManager.Instance.LoadAssetAsync<Template>(packageName, "introduction");
        yield return load;
        if (load.GetAsset<Template>() is not { } template)
            yield break;
        var picture = template.Create();
        _intro.Sprite = picture.GetInChildren<Image>()?.Sprite;
        picture.Destroy();
        _intro.Object.Show();
        _tipsWindow.Hide();
        _text.Object.Hide();
    }
}
