namespace Tamrin.Ralto.Tessel;

/// <summary>
/// The pictures and sounds of the script that is played, by the names that it gives them. It stands beside the player
/// and puts everything on the stage's panel, made of the scene's templates.
/// </summary>
public sealed partial class ScriptResourceManager : Component
{
    public SceneObject PanelStageView { get; set; } = null!;

    /// <summary>For each character: a <see cref="ScriptResourceImageChara"/> with its controller and root.</summary>
    public Template PanelChara { get; set; } = null!;

    /// <summary>For each background: a <see cref="ScriptResourceImageBG"/> with its controller and root.</summary>
    public Template PanelBG { get; set; } = null!;

    /// <summary>For each channel or voice: a <see cref="ScriptResourceAudio"/> with its controller and player.</summary>
    public Template PanelAudio { get; set; } = null!;

    public Dictionary<string, ScriptResourceImageChara> ImageCharaDict { get; } = [];

    public Dictionary<string, ScriptResourceImageBG> ImageBGDict { get; } = [];

    public Dictionary<string, ScriptResourceAudio> AudioVoiceDict { get; } = [];

    /// <summary>The one channel for sound effects. Like that for music it stays from script to script.</summary>
    public ScriptResourceAudio AudioSE { get; private set; } = null!;

    public ScriptResourceAudio AudioBGM { get; private set; } = null!;

    /// <summary>Everything that was asked for is there, or can't be had.</summary>
    public bool IsLoadedAll => All.All(static resource => resource.IsLoaded);

    public bool HasStageEffect => All.Any(static resource => resource.Controller.HasStageEffect);

    IEnumerable<BaseScriptResource> All =>
        [.. ImageCharaDict.Values, .. ImageBGDict.Values, .. AudioVoiceDict.Values, AudioSE, AudioBGM];

    public ScriptResourceImageChara CreateImageChara(string name) =>
        Create(ImageCharaDict, PanelChara, ScriptResourceType.CHARA, name, "指定されたキャラは既に存在します。:");

    public ScriptResourceImageBG CreateImageBG(string name) =>
        Create(ImageBGDict, PanelBG, ScriptResourceType.BG, name, "指定された背景は既に存在します。:");

    /// <summary>A voice is as loud as the sound effects.</summary>
    public ScriptResourceAudio CreateAudioVoice(string name)
    {
        var voice = Create(
            AudioVoiceDict,
            PanelAudio,
            ScriptResourceType.VOICE,
            name,
            "指定された音声は既に存在します。:"
        );
        voice.ReaderVolume = AudioSE.ReaderVolume;
        return voice;
    }

    /// <summary>Brings all stage effects to their end at once.</summary>
    public void ClearStageEffectAll()
    {
        foreach (var resource in All)
            resource.Controller.ClearStageEffectAll();
    }

    /// <summary>Empties the stage for the next script.</summary>
    public void Clear()
    {
        foreach (var resource in All)
        {
            resource.Clear();
            if (resource != AudioSE && resource != AudioBGM)
                resource.Object.Destroy();
        }
        ImageCharaDict.Clear();
        ImageBGDict.Clear();
        AudioVoiceDict.Clear();
    }

    protected override void OnCreate()
    {
        AudioSE = Create<ScriptResourceAudio>(PanelAudio, ScriptResourceType.SE, nameof(AudioSE));
        AudioBGM = Create<ScriptResourceAudio>(PanelAudio, ScriptResourceType.BGM, nameof(AudioBGM));
    }

    T Create<T>(Dictionary<string, T> known, Template panel, ScriptResourceType type, string name, string taken)
        where T : BaseScriptResource
    {
        if (known.ContainsKey(name))
            throw new ScriptResourceException(taken + name);
        return known[name] = Create<T>(panel, type, name);
    }

    T Create<T>(Template panel, ScriptResourceType type, string name)
        where T : BaseScriptResource
    {
        var resource = panel.Create(PanelStageView).Need<T>();
        resource.Setup(type, name);
        return resource;
    }
}
