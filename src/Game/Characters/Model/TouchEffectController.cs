using System.Numerics;

namespace Lumo;

/// <summary>Shows the marks of moods above the room's characters, one at a time for each. The character carries it along.</summary>
public sealed class TouchEffectController : Component
{
    const string TemplatePath = "Screens/Home/Effects/Emotion/eff_Touch/eff_Touch0";
    const string HeartSheet = "Screens/Home/Textures/ui_home";
    const string HeartName = "eff_Touch010_1";
    const int HeartLevels = 5;

    /// <summary>Where a mark is from the top of its character's head: beside it, and in front.</summary>
    internal static readonly Vector3 Offset = new(0.18f, 0, -0.6f);

    static TouchEffectController? _inst;

    readonly Dictionary<EffectType, Template?> _touchEffectList = [];

    /// <summary>In the order of the templates' numbers.</summary>
    public enum EffectType
    {
        SLEEP = 0,
        LOVE = 1,
        QUESTION = 2,
        EXPLOMATION = 3,
        DISSAPOINT = 4,
        TEARS = 5,
        SWEAT = 6,
        ANGRY = 7,
        MUSIC = 8,
        INTIMACY_UP = 9,
    }

    /// <summary>None outside the home scene.</summary>
    public static TouchEffectController? Inst => _inst.OrNone();

    public bool Initialized { get; private set; }

    public static void StopEffect(SceneObject? effect) => effect.OrNone()?.Destroy();

    /// <summary>Shows a mark until it is stopped, unless the character has one.</summary>
    public void PlayEffect(CharacterController charcater, EffectType type)
    {
        if (charcater.CurrentTouchEffect is null)
            Show(charcater, type);
    }

    /// <summary>Shows a mark for some seconds, in place of the one that the character has.</summary>
    public SceneObject? PlayEffectWithSpecificTime(CharacterController charcater, EffectType type, float time)
    {
        var effect = Show(charcater, type);
        if (effect is not null)
            Start(StopAfter(effect, time));
        return effect;
    }

    /// <param name="LV">The number on the heart.</param>
    public void PlayIntimacyUpEffect(CharacterController charcater, float time, int LV)
    {
        var heart = $"ui_dialog_friend_friendlyLv{Math.Clamp(LV, 1, HeartLevels)}_icon";
        var effect = PlayEffectWithSpecificTime(charcater, EffectType.INTIMACY_UP, time);
        effect?.Need<SpriteRenderer>(HeartName).Sprite = Resources.Load<SpriteSheet>(HeartSheet)?[heart];
    }

    protected override void OnCreate()
    {
        Initialized = SingleInstance.Register(ref _inst, this);
        foreach (var type in Enum.GetValues<EffectType>())
            _touchEffectList[type] = Template.Load($"{TemplatePath}{(int)type + 1:00}");
    }

    static IEnumerator<Wait> StopAfter(SceneObject effect, float seconds)
    {
        yield return Wait.Seconds(seconds);
        StopEffect(effect);
    }

    SceneObject? Show(CharacterController character, EffectType type)
    {
        if (_touchEffectList.GetValueOrDefault(type) is not { } template)
        {
            Log.Error("指定したエフェクトがない");
            return null;
        }
        StopEffect(character.CurrentTouchEffect);
        if (!character.IsWorking)
            return null;
        var effect = template.Create(Object);
        effect.SetLayer(character.Object.Layer);
        return character.CurrentTouchEffect = effect;
    }
}
