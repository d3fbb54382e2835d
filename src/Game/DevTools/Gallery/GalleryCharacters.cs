namespace Lumo;

/// <summary>Shows one character after the other, in every motion and with every expression.</summary>
public sealed class GalleryCharacters : Component
{
    const string Standing = "action_01_loop";

    /// <summary>The names of the expressions, in the order of their numbers.</summary>
    static readonly string[] Eyes =
    [
        "ふつう",
        "おこる",
        "ねむる",
        "じーっ",
        "にこにこ",
        "しょんぼり",
        "びっくり",
        "いたい",
    ];

    static readonly Color Chosen = new(1, 0.84f, 0.4f);
    static readonly Color Free = new(1, 0.89f, 0.92f);

    CharacterResource? _shown;
    string _motion = Standing;
    CharacterController.EyeType _eyes = CharacterController.EyeType.DEFAULT;

    /// <summary>Where the character stands.</summary>
    public SceneObject Stage { get; set; } = null!;

    public Label Name { get; set; } = null!;

    /// <summary>The rows that the buttons stand in.</summary>
    public SceneObject Characters { get; set; } = null!;
    public SceneObject Expressions { get; set; } = null!;
    public SceneObject Motions { get; set; } = null!;

    public Template CharacterButton { get; set; } = null!;
    public Template Choice { get; set; } = null!;

    protected override void OnEnable() => Start(Open());

    IEnumerator<Wait> Open()
    {
        if (_shown is not null)
            yield break;
        LoadingIconManager.Inst.Show();
        yield return Start(PackageAccess.Open());
        var manager = CharacterResourceManager.Inst;
        if (!manager.IsBaseAnimatorsLoaded)
            yield return manager.Start(manager.LoadBaseAnimators());
        yield return manager.Start(manager.LoadAllCharacterSprite());
        LoadingIconManager.Inst.Hide();
        AddButtons();
        yield return Start(Show(Common.Inst.Data.AllCharacterBaseDataList[0].ID));
    }

    void AddButtons()
    {
        foreach (var character in Common.Inst.Data.AllCharacterBaseDataList)
        {
            var button = CharacterButton.Create(Characters);
            button.Find("Icon")!.Get<Image>()!.Sprite = CharacterResourceManager.Inst.GetCharacterSprite(
                character.ID,
                CharacterResource.SpriteType.HOME
            );
            button.Get<Button>()!.Clicked.Add(() => Start(Show(character.ID)));
        }
        for (var i = 0; i < Eyes.Length; i++)
        {
            var type = (CharacterController.EyeType)(i + 1);
            AddChoice(Expressions, Eyes[i], () => Look(type));
        }
        foreach (var state in CharacterResourceManager.Inst.GetBaseAnimator("a").States)
            AddChoice(Motions, state.Name.Replace("action_", ""), () => Move(state.Name));
    }

    void AddChoice(SceneObject row, string text, Action onTap)
    {
        var choice = Choice.Create(row);
        choice.Find("Text")!.Get<Label>()!.Text = text;
        choice.Get<Button>()!.Clicked.Add(() => Mark(row, choice));
        choice.Get<Button>()!.Clicked.Add(onTap);
    }

    static void Mark(SceneObject row, SceneObject chosen)
    {
        foreach (var choice in row.Children)
            choice.Get<Image>()!.Color = choice == chosen ? Chosen : Free;
    }

    /// <summary>The next character goes on with what the last one did.</summary>
    IEnumerator<Wait> Show(int id)
    {
        CharacterResource? next = null;
        yield return Start(CharacterResourceManager.Inst.LoadCharacter(id, resource => next = resource, true));
        if (next?.Object.OrNone() is not { } model)
            yield break;
        _shown?.Object.OrNone()?.Destroy();
        _shown = next;
        model.SetParent(Stage);
        model.Place.LocalPosition = default;
        model.Show();
        Name.Text = $"{id}";
        Look(_eyes);
        Move(_motion);
    }

    void Look(CharacterController.EyeType eyes)
    {
        _eyes = eyes;
        _shown?.Object.OrNone()?.Get<CharacterController>()?.ChangeEyesMode(eyes);
    }

    void Move(string motion)
    {
        _motion = motion;
        _shown?.Object.OrNone()?.GetInChildren<Animator>()?.CrossFade(motion, 0.15f);
    }
}
