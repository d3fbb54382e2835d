using System.Numerics;

namespace Lumo;

/// <summary>
/// Everything that has been loaded for one character: its model in the scene, its pictures, settings, motions, eyes and
/// voices. <see cref="CharacterResourceManager"/> decides when to load what.
/// </summary>
public sealed partial class CharacterResource
{
    const int VoiceCount = 5;
    const string SpecialMotion = "action_15";
    const string SkillMotion = "action_skill";

    /// <summary>The skill motion of a character that the player doesn't own.</summary>
    const string UnownedSkillMotion = "action_06_loop";

    /// <summary>How high above the feet effects and the friend mark are shown, by body type.</summary>
    static readonly Dictionary<string, (float Emotion, float FriendMark)> Heights = new()
    {
        ["A"] = (0.78f, 1.25f),
        ["B"] = (1.08f, 1.55f),
        ["C"] = (0.68f, 1.15f),
        ["D"] = (0.68f, 1.15f),
    };

    bool _animationLoaded;
    bool _eyeDataLoaded;
    bool _settingFileLoaded;
    bool _voiceFileLoaded;

    /// <summary>The pictures of a character, by where they are shown.</summary>
    public enum SpriteType
    {
        HOME = 0,
        LARGE = 1,
        MIDDLE = 2,
        PUZZLE = 3,

        /// <summary>The large one, drawn with fewer pixels.</summary>
        SMALL = 4,
    }

    /// <summary>0 stands for nobody.</summary>
    public int CharacterID { get; set; }

    /// <summary>The model. It may be gone while this record still names it.</summary>
    public SceneObject? Object { get; set; }

    public IReadOnlyList<Sprite>? SpriteList { get; private set; }

    public CharacterSettingData? SettingData { get; private set; }

    /// <summary>The eyes whose expression the game chooses; they lie where the model's own are.</summary>
    public ModelMark? EyeMeshRenderer { get; private set; }

    /// <summary>The model's own eyes, which its motions move.</summary>
    public SceneObject? AnimationEye { get; private set; }

    public string BoneType { get; set; } = "";
    public int ColorType { get; private set; }
    public int VoiceType { get; private set; }
    public float EmotionEffectYoffset { get; private set; }
    public float FriendMarkYoffset { get; private set; }
    public float Scale { get; set; } = 1;

    /// <summary>The name of the model while it is parked; the next load finds it by this name.</summary>
    internal string ParkedName => NameOf(CharacterID);

    string ModelPackage => $"character_{CharacterID}_3d";

    string Bone => BoneType.ToLowerInvariant();

    internal static string AnimationPackage(string bone) => $"character_animation_type_{bone}";

    internal static string NameOf(int characterID) => $"Character{characterID:0000}";

    public string getVoiceName(CharacterController.VoiceType type) => VoiceName((int)type);

    /// <summary>Unloads the voices, unless another character has the same. They are loaded again with the next model.</summary>
    public void UnloadVoice()
    {
        if (CharacterResourceManager.Inst.IsVoiceInUse(VoiceType))
            return;
        for (var number = 1; number <= VoiceCount; number++)
            SoundManager.Inst.UnloadSoundData(VoiceName(number));
    }

    public void InitCharacterYoffset()
    {
        if (Heights.TryGetValue(BoneType, out var heights))
            (EmotionEffectYoffset, FriendMarkYoffset) = (heights.Emotion * Scale, heights.FriendMark * Scale);
    }

    /// <summary>The box in which sweets may be dropped. It is on only while the character begs for them.</summary>
    public void AddBoxCollider()
    {
        if (Object.OrNone() is not { } model)
            return;
        var box = model.Get<BoxCollider>();
        if (box is null)
        {
            box = model.Add<BoxCollider>();
            (box.Center, box.Size) = (new Vector3(0, 0.4f, 0), new Vector3(0.8f));
        }
        box.Enabled = false;
    }

    /// <summary>Gives the model its controllers and its shadow, and sets its role.</summary>
    public void AttachCharacterScripts(CharacterController.Type type)
    {
        if (Object.OrNone() is not { } model)
            return;
        var actor = model.GetOrAdd<CharacterController>();
        (actor.CharacterID, actor.CharacterType, actor.Resource) = (CharacterID, type, this);
        actor.Enabled = true;
        actor.CharacterStatus.Enabled = true;
        model.GetOrAdd<CharacterFlickController>().Enabled = true;
        model.GetOrAdd<CharacterShadow>().Enabled = Scenes.Active.Name != AppDefine.SceneName.Puzzle;
    }

    /// <summary>Gives a copy of the model a face of its own. Without one, it makes every face that the model makes.</summary>
    public void SeparateFace(SceneObject copy)
    {
        var twin = (CharacterResource)MemberwiseClone();
        (twin.Object, twin.AnimationEye) = (copy, copy.Find($"cha_{Bone}_eye"));
        twin.EyeMeshRenderer = copy.Find($"cha_{Bone}_eye_sub")?.Get<ModelMark>();
        twin.EyeMeshRenderer?.Material = twin.EyeMeshRenderer.Material?.Copy();
        copy.Get<CharacterController>()?.Resource = twin;
    }

    string VoiceName(int number) => AppDefine.Voice.ToName(VoiceType, number);
}
