namespace Lumo;

/// <summary>
/// Owns all loaded characters and keeps their models alive over changes of scene. A model that nobody shows is parked:
/// named after its character, hidden and far away, until somebody wants that character again.
/// </summary>
public sealed partial class CharacterResourceManager : Component
{
    /// <summary>The size of every model, before its character's own scale.</summary>
    public const float ModelScale = 1.3f;

    const string NotLoaded = "指定したキャラはまだロードされてない";

    static readonly string[] BodyTypes = ["a", "b", "c", "d"];

    static CharacterResourceManager? _inst;

    /// <summary>The pictures by character; 0 is nobody.</summary>
    readonly Dictionary<int, CharacterResource> _characterResourceList = [];

    readonly Dictionary<string, AnimatorController> _baseAnimatorList = [];

    bool _resetRoomCharacter;

    public static CharacterResourceManager Inst => Manager.Find(ref _inst);

    public bool Initialized { get; private set; }

    public CharacterResource? MainCharacter { get; set; }
    public CharacterResource? SubCharacter { get; set; }
    public CharacterResource? FriendCharacter { get; set; }
    public CharacterResource? RoomCharcter1 { get; set; }
    public CharacterResource? RoomCharcter2 { get; set; }
    public CharacterResource? EventCharacter { get; set; }

    /// <summary>The room's unknown visitor.</summary>
    public SceneObject? FeatureCharacter { get; set; }

    /// <summary>The parent of all models that no screen has taken; it outlives the scenes.</summary>
    public SceneObject CommonResourceRoot { get; private set; } = null!;

    public bool Is2DResourceLoaded { get; set; }
    public bool IsMainSubResourceLoaded { get; set; }
    public bool IsPuzzleCharacterResourceCached { get; set; }
    public bool IsBaseAnimatorsLoaded { get; set; }

    /// <summary>The room follows leader and companion, unless the player has chosen others for it.</summary>
    public bool ResetRoomCharacter
    {
        get => _resetRoomCharacter && !Data.CharacterDataList.Exists(static c => c.AppearHome == 1);
        set => _resetRoomCharacter = value;
    }

    static DataAdapter Data => Common.Inst.Data;

    /// <summary>Loads the pictures of characters. Those that are there already are replaced.</summary>
    public Routine Init2D(IEnumerable<CharacterData> characterDataList) => Start(LoadPictures(characterDataList));

    /// <summary>Loads the pictures of one character unless they are there.</summary>
    public Routine LoadCharacterSpriteDirectly(int id) => Start(LoadMissingPicture(id));

    public Routine LoadAllCharacterSprite() => Start(LoadMissingPictures());

    public bool IsLoaded2D(int id) => _characterResourceList.GetValueOrDefault(id) is { SpriteList: not null };

    public bool IsLoaded3D(int id) => _characterResourceList.GetValueOrDefault(id)?.Object.Exists() ?? false;

    /// <summary>A character's picture, or none.</summary>
    public Sprite? GetCharacterSprite(int id, CharacterResource.SpriteType type)
    {
        if (!_characterResourceList.TryGetValue(id, out var resource))
            return null;
        if (resource.SpriteList is null)
        {
            Log.Error(NotLoaded);
            return null;
        }
        var name = "ui_charaicon_" + type.ToString().ToLowerInvariant();
        return resource.SpriteList.FirstOrDefault(sprite => sprite.Name == name);
    }

    /// <summary>Loads the motions that all characters of a body type share.</summary>
    public Routine LoadBaseAnimators() => Start(LoadAnimators());

    public AnimatorController GetBaseAnimator(string type) => _baseAnimatorList[type];

    /// <summary>Loads a character's model and prepares it; a light one has no voice and no touch.</summary>
    public Routine LoadCharacterEssentialResource(
        CharacterResource resource,
        CharacterController.Type type,
        bool checkCache,
        bool lightLoad = false
    ) => Start(Prepare(resource, type, checkCache, lightLoad));

    /// <summary>Loads a model for a dialog, which owns it from then on.</summary>
    public Routine LoadCharacter(int id, Action<CharacterResource>? callback, bool isShowLoadingIcon) =>
        Start(LoadAlone(id, callback, isShowLoadingIcon));

    /// <summary>The parked model of a character, put to the middle of its parent; none if there is none.</summary>
    public SceneObject? GetCharacter(int id)
    {
        var parked = CommonResourceRoot.Find(CharacterResource.NameOf(id));
        if (parked is null)
            Log.Error(NotLoaded);
        else
            parked.Place.LocalPosition = default;
        return parked;
    }

    protected override void OnCreate()
    {
        CommonResourceRoot = Scenes.Need("CharacterResource");
        CommonResourceRoot.Survive();
        PrizePicture.Register(ResourceManager.ObjectType.Character, LoadPrize);
        Initialized = true;
    }

    (Routine, Func<Sprite?>)? LoadPrize(int id, bool isSmall) =>
        (LoadCharacterSpriteDirectly(id), () => GetCharacterSprite(id, CharacterResource.SpriteType.LARGE));

    IEnumerator<Wait> LoadPictures(IEnumerable<CharacterData> characterDataList)
    {
        _characterResourceList[0] = new CharacterResource();
        foreach (var character in characterDataList.ToArray())
        {
            var resource = new CharacterResource();
            yield return Start(resource.Load2DAsync(character.ID));
            _characterResourceList[character.ID] = resource;
        }
        // If a download failed, the flag stays false and the next home start loads again.
        Is2DResourceLoaded = _characterResourceList.All(static entry =>
            entry.Key == 0 || entry.Value.SpriteList is not null
        );
    }

    IEnumerator<Wait> LoadMissingPicture(int id)
    {
        if (id == 0 || IsLoaded2D(id))
            yield break;
        var resource = _characterResourceList.GetValueOrDefault(id) ?? new CharacterResource();
        yield return Start(resource.Load2DAsync(id));
        if (resource.SpriteList is not null)
            _characterResourceList.TryAdd(id, resource);
    }

    IEnumerator<Wait> LoadMissingPictures()
    {
        foreach (var character in Data.AllCharacterBaseDataList.ToArray())
            yield return LoadCharacterSpriteDirectly(character.ID);
    }

    IEnumerator<Wait> LoadAnimators()
    {
        _baseAnimatorList.Clear();
        foreach (var bone in BodyTypes)
        {
            var load = AssetBundleManager.Instance.LoadAssetAsync<AnimatorController>(
                CharacterResource.AnimationPackage(bone),
                "BaseCharacterAnimator"
            );
            yield return load;
            if (load.GetAsset<AnimatorController>() is { } controller)
                _baseAnimatorList[bone] = controller;
            yield return Wait.Frame;
        }
        IsBaseAnimatorsLoaded = _baseAnimatorList.Count == BodyTypes.Length;
    }

    IEnumerator<Wait> Prepare(
        CharacterResource resource,
        CharacterController.Type type,
        bool checkCache,
        bool lightLoad
    )
    {
        if (resource.CharacterID == 0)
            yield break;
        yield return Start(resource.Load3DAsync(checkCache));
        yield return Start(resource.LoadSettingFile());
        yield return Start(resource.InitAnimations(forcing: false));
        yield return Start(resource.InitEyeData());
        if (!lightLoad)
        {
            yield return Start(resource.InitVoiceData());
            resource.InitCharacterYoffset();
            resource.AddBoxCollider();
        }
        resource.AttachCharacterScripts(type);
    }

    IEnumerator<Wait> LoadAlone(int id, Action<CharacterResource>? callback, bool isShowLoadingIcon)
    {
        var resource = new CharacterResource { CharacterID = id };
        if (isShowLoadingIcon)
            LoadingIconManager.Inst.Show();
        yield return LoadCharacterEssentialResource(
            resource,
            CharacterController.Type.NONE,
            checkCache: false,
            lightLoad: true
        );
        callback?.Invoke(resource);
        if (isShowLoadingIcon)
            LoadingIconManager.Inst.Hide();
        yield return Wait.Frame;
    }
}
