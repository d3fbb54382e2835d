using System.Numerics;

namespace Lumo;

/// <summary>
/// Shows every character and every motion. The characters are those of a development asset tree, if this world has one,
/// and otherwise those whose packages the server has.
/// </summary>
public sealed class CharacterViewer : Component
{
    const string MotionPart = "action";

    /// <summary>The tree's folders carry no ids: they are counted from here.</summary>
    const int IDBeforeFirst = 1000;

    static readonly Vector3 StagePosition = new(0, 1, 0);
    static readonly Vector3 StageScale = new(5);

    SampleCharacter _stage = null!;

    /// <summary>Where the buttons of characters and of motions stand.</summary>
    public SceneObject CharacterContent { get; set; } = null!;
    public SceneObject AnimationContent { get; set; } = null!;

    public Template ButtonTemplate { get; set; } = null!;

    static DataAdapter Data => Common.Inst.Data;

    /// <summary>The characters' folders in a tree, in the order of their names. The last known character has none.</summary>
    internal static IEnumerable<(string Name, int ID)> ListFolders(string tree, int knownCharacters)
    {
        var names = Directory.GetDirectories(tree).Select(static folder => Path.GetFileName(folder));
        var models = names.Where(static name => name.Contains("character") && !name.EndsWith("2d"));
        var most = knownCharacters > 0 ? knownCharacters - 1 : int.MaxValue;
        return models.Order(StringComparer.Ordinal).Take(most).Select((name, i) => (name, IDBeforeFirst + i + 1));
    }

    protected override void OnStart()
    {
        LoadBaseData();
        _stage = new SceneObject("Stage").Add<SampleCharacter>();
        (_stage.Place.Position, _stage.Place.LocalScale) = (StagePosition, StageScale);
        var tree = Path.Combine(Folders.Data, "AssetBundles", "Characters");
        var characters = Directory.Exists(tree)
            ? ListFolders(tree, Data.AllCharacterBaseDataList.Count)
            : ListPackages();
        foreach (var (name, id) in characters)
            AddButton(CharacterContent, name, () => Start(Show(id)));
    }

    static IEnumerable<(string Name, int ID)> ListPackages() =>
        Data.AllCharacterBaseDataList.Select(static character => ($"character_{character.ID}_3d", character.ID));

    /// <summary>Fetches all characters' bodies, colours and sizes, without which no model can be loaded.</summary>
    static void LoadBaseData()
    {
        App.Environment.SetServer(App.Environment.ServerIDs.Dev3);
        NetManager.Inst.LoadStartWithNoCheck(
            "Test",
            "getBaseCharacterDataForCharacterViewer",
            [],
            TakeBaseData,
            NetManager.ConnectionOptions.CanRetry
        );
    }

    static void TakeBaseData(DBResult reply)
    {
        if (reply.GetNestResult("RESULT") is { } result && result.ContainsKey("ALL_CHARACTER_LIST"))
            Data.AllCharacterBaseDataList = result.GetRecords<CharacterBaseData>("ALL_CHARACTER_LIST");
    }

    IEnumerator<Wait> Show(int id)
    {
        AnimationContent.DestroyChildren();
        yield return _stage.Show(id);
        if (_stage.Resource is not { Object: { } model } character)
            yield break;
        var animator = model.GetInChildren<Animator>()!;
        // The character's own motions bear the names of those in whose place they are played.
        foreach (var clip in CharacterResourceManager.Inst.GetBaseAnimator(character.BoneType.ToLowerInvariant()).Clips)
        {
            if (clip.Name.Contains(MotionPart))
                AddButton(AnimationContent, clip.Name, () => animator.Play(clip.Name));
        }
    }

    void AddButton(SceneObject content, string name, Action onTap)
    {
        var button = ButtonTemplate.Create(content);
        button.Name = name;
        button.Need<Label>("Text").Text = name;
        button.Need<Button>().Clicked.Add(onTap);
    }
}
