/*
 * Builds rows of buttons for characters, expressions and motions, once the packages and pictures
 * are loaded, and applies each tap to the character on the stage. Enabling the page starts Open,
 * which builds the rows only once. The chosen expression is kept in a field and the motion on the
 * stage, so both outlast a change of character.
 */
namespace Lumo;

/// <summary>Shows one character after the other, in every motion and with every expression.</summary>
public sealed class GalleryCharacters : Component
{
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

    /// <summary>
    /// The running or last load, kept so that returning to the page joins a load under way instead
    /// of starting a second.
    /// </summary>
    Routine? _loading;

    CharacterController.EyeType _eyes = CharacterController.EyeType.DEFAULT;

    public CharacterStand Stage { get; set; } = null!;

    public Label Name { get; set; } = null!;

    /// <summary>The rows that the buttons stand in.</summary>
    public SceneObject Characters { get; set; } = null!;
    public SceneObject Expressions { get; set; } = null!;
    public SceneObject Motions { get; set; } = null!;

    public Template CharacterButton { get; set; } = null!;
    public Template Choice { get; set; } = null!;

    static CharacterResourceManager Manager => CharacterResourceManager.Inst;

    protected override void OnEnable() => Start(Open());

    IEnumerator<Wait> Open()
    {
        // The page may be enabled many times; rows that are filled already are left alone, with
        // their marks.
        if (Characters.Children.Count > 0)
            yield break;
        if (_loading is null or { HasEnded: true })
            _loading = Common.Inst.Start(Load());
        yield return _loading;
        // A missing or empty list ends the attempt without buttons, so the next enabling tries
        // again.
        if (Common.Inst.Data.AllCharacterBaseDataList is not [var first, ..])
            yield break;
        AddButtons();
        Show(first.ID);
    }

    /// <summary>Loads the packages and pictures. It runs on the hub, so that leaving the page doesn't stop it.</summary>
    static IEnumerator<Wait> Load()
    {
        LoadingIconManager.Inst.Show();
        yield return PackageAccess.Open();
        yield return Manager.LoadAllCharacterSprite();
        LoadingIconManager.Inst.Hide();
    }

    void AddButtons()
    {
        foreach (var character in Common.Inst.Data.AllCharacterBaseDataList)
        {
            var button = CharacterButton.Create(Characters);
            var icon = Manager.GetCharacterSprite(character.ID, CharacterResource.SpriteType.HOME);
            button.Need<Image>("Icon").Sprite = icon;
            button.Need<Button>().Clicked.Add(() => Show(character.ID));
        }
        for (var i = 0; i < Eyes.Length; i++)
        {
            // The expressions' numbers begin at 1, the array's at 0: Eyes[0] goes with type 1 and
            // Eyes[7] with type 8.
            var type = (CharacterController.EyeType)(i + 1);
            AddChoice(Expressions, Eyes[i], () => Look(type));
        }
        // The motions are read from this one animator, whoever is on the stage. Only the caption
        // loses its prefix; Move needs the state's full name.
        foreach (var state in Manager.GetBaseAnimator("a").States)
            AddChoice(Motions, state.Name.Replace("action_", ""), () => Move(state.Name));
        // The first choice of each row is marked, not applied, and it must exist by now.
        Mark(Expressions, Expressions.Children[0]);
        Mark(Motions, Motions.Children[0]);
    }

    void AddChoice(SceneObject row, string text, Action onTap)
    {
        var choice = Choice.Create(row);
        choice.Need<Label>("Text").Text = text;
        // Marking is separate from the action, so one method serves both rows and recolours only
        // the tapped one.
        choice.Need<Button>().Clicked.Add(() => Mark(row, choice));
        choice.Need<Button>().Clicked.Add(onTap);
    }

    static void Mark(SceneObject row, SceneObject chosen)
    {
        foreach (var choice in row.Children)
            choice.Need<Image>().Color = choice == chosen ? Chosen : Free;
    }

    void Show(int id) => Start(Replace(id));

    /// <summary>The next character keeps the motion and the expression of the last one.</summary>
    IEnumerator<Wait> Replace(int id)
    {
        Name.Text = $"{id}";
        yield return Stage.Show(id, isShowLoadingIcon: false);
        // Has to wait for the stage, because the expression is set on the character itself, which
        // is replaced.
        Look(_eyes);
    }

    void Look(CharacterController.EyeType eyes)
    {
        // Remembered even when no character is there yet; Replace applies it to the next one.
        _eyes = eyes;
        Stage.Character?.Object.OrNone()?.Get<CharacterController>()?.ChangeEyesMode(eyes);
    }

    void Move(string motion)
    {
        // Set for the characters still to come, while the line below blends the present one over
        // in 0.15 seconds.
        Stage.Motion = motion;
        Stage.Character?.Object.OrNone()?.GetInChildren<Animator>()?.CrossFade(motion, 0.15f);
    }
}
