namespace Lumo;

/// <summary>
/// Plays all music and sounds: one piece of music with its fades, and 22 channels for effects. Each kind of effect has
/// channels of its own, so that many link sounds never cut a voice off.
/// </summary>
public sealed partial class SoundManager : Component
{
    /// <summary>A sound id that stands for no sound.</summary>
    public const int INVALID_SE_UNIQUE_ID = -2;

    /// <summary>The pitch of a semitone: its powers go to <see cref="ChangePitchBGM"/>.</summary>
    public const float MUSIC_SCALE_BASE = 1.0594630f;

    /// <summary>How many channels each kind of effect has, in the order of <see cref="SEType"/>.</summary>
    static readonly int[] ChannelCounts = [2, 3, 3, 5, 2, 1, 3, 3];

    /// <summary>What buttons play. The manager loads them itself, and they stay for as long as the app runs.</summary>
    static readonly string[] Clicks = [AppDefine.SE.DICISION, AppDefine.SE.DICISION_MUNY, AppDefine.SE.CANCEL];

    readonly Dictionary<string, SoundClip?> _sceneClips = [];
    readonly Dictionary<string, SoundClip?> _permanentClips = [];

    /// <summary>How many preloads hold each clip of the scene.</summary>
    readonly Dictionary<string, int> _references = [];

    /// <summary>
    /// The kind of an effect. It plays on that kind's channels, and cuts off only sounds of the same kind.
    /// </summary>
    public enum SEType
    {
        None = 0,
        BombTouch = 1,
        PieceUnion = 2,
        BombExplode = 3,
        Skill = 4,
        Voice1 = 5,
        Voice2 = 6,
        Voice3 = 7,
    }

    public static SoundManager Inst { get; private set; } = null!;

    /// <summary>Ends when the buttons have their sounds.</summary>
    public Routine ClicksLoaded { get; private set; } = null!;

    /// <summary>The player's setting for music, from 0 to 1.</summary>
    public static float MusicVolume => Common.Inst.AppData.SoundBGM / 100f;

    /// <summary>The player's setting for sounds and voices, from 0 to 1.</summary>
    public static float EffectVolume => Common.Inst.AppData.SoundSE / 100f;

    public Routine PreloadBGM(string filename, bool parmanent, bool isLocal) =>
        PreloadSoundData(filename, parmanent, isLocal ? null : filename);

    public Routine PreloadSE(string filename, bool parmanent, bool isLocal) =>
        PreloadSoundData(filename, parmanent, isLocal ? null : filename);

    /// <summary>Loads music and sounds from their packages, all at once. They stay until the scene ends.</summary>
    public Routine PreloadForScene(params IEnumerable<string> names) => Start(LoadForScene(names));

    /// <summary>Plays a sound as soon as it is loaded.</summary>
    public Routine PlayOnceLoaded(string name) => Start(LoadAndPlay(name));

    /// <summary>Loads a clip from a package, or from the built-in resources if none is named.</summary>
    public Routine PreloadSoundData(string fileName, bool parmanent, string? assetBundleName) =>
        Start(Load(fileName, parmanent, assetBundleName));

    public void RegisterSoundData(string fileName, SoundClip? clip) => _sceneClips.TryAdd(fileName, clip);

    public void RegisterSoundDataParmanent(string fileName, SoundClip? clip) => _permanentClips.TryAdd(fileName, clip);

    public SoundClip? GetAudioClip(string fileName) =>
        _permanentClips.GetValueOrDefault(fileName) ?? _sceneClips.GetValueOrDefault(fileName);

    /// <summary>Releases one preload of a scene's clip; the last release unloads it.</summary>
    public void UnloadSoundData(string fileName)
    {
        if (!_references.TryGetValue(fileName, out var references))
            return;
        _references[fileName] = references - 1;
        if (references > 1)
            return;
        _references.Remove(fileName);
        _sceneClips.Remove(fileName);
    }

    /// <summary>Unloads all clips of the scene; the permanent ones stay.</summary>
    public void UnloadSoundDataAll()
    {
        _sceneClips.Clear();
        _references.Clear();
    }

    public void PauseSound()
    {
        PauseBGM();
        PauseAllPlayingSE();
    }

    public void UnPauseSound()
    {
        UnPauseBGM();
        UnPauseAllPlayingSE();
    }

    /// <summary>Applies the player's volume settings to everything that plays.</summary>
    public void UpdateVolume()
    {
        _music.Volume = MusicVolume;
        foreach (var channel in _channels)
            channel.Player.Volume = EffectVolume * channel.Volume;
    }

    protected override void OnCreate()
    {
        Inst = this;
        _music = Object.Add<SoundPlayer>();
        MakeChannels();
        ClicksLoaded = Start(LoadClicks());
    }

    protected override void OnUpdate()
    {
        FadeMusic();
        foreach (var channel in _channels)
            channel.Cooldown = Math.Max(channel.Cooldown - Time.Delta, 0);
    }

    IEnumerator<Wait> LoadForScene(IEnumerable<string> names)
    {
        var loads = names.Select(name => PreloadSE(name, parmanent: false, isLocal: false)).ToList();
        foreach (var load in loads)
            yield return load;
    }

    IEnumerator<Wait> LoadAndPlay(string name)
    {
        yield return PreloadForScene(name);
        PlaySE(name);
    }

    IEnumerator<Wait> LoadClicks()
    {
        foreach (var sound in Clicks)
            yield return PreloadSE(sound, parmanent: true, isLocal: true);
    }

    IEnumerator<Wait> Load(string fileName, bool parmanent, string? assetBundleName)
    {
        if (!parmanent)
            _references[fileName] = _references.GetValueOrDefault(fileName) + 1;
        if (_permanentClips.ContainsKey(fileName) || _sceneClips.ContainsKey(fileName))
            yield break;
        SoundClip? clip;
        if (assetBundleName is null)
            clip = Resources.Load<SoundClip>(fileName);
        else
        {
            var load = AssetBundleManager.Instance.LoadAssetAsync<SoundClip>(assetBundleName, fileName);
            yield return load;
            clip = load.GetAsset<SoundClip>();
            if (clip is null)
                yield break;
        }
        if (clip?.Prepare() is { IsCompleted: false } preparation)
            yield return Wait.Until(() => preparation.IsCompleted);
        if (parmanent)
            RegisterSoundDataParmanent(fileName, clip);
        else
            RegisterSoundData(fileName, clip);
    }
}
