using static Tamrin.Ralto.Tessel.ScriptResourceManager;

namespace Tamrin.Ralto.Tessel;

/// <summary>A sound channel with the clips that it can play: music, sound effects, or the voice of one speaker.</summary>
public sealed class ScriptResourceAudio : BaseScriptResource
{
    readonly Dictionary<string, AudioContent> _audioContentDict = [];

    /// <summary>All players with what each was last given: the current clip, and those that play once over it.</summary>
    readonly Dictionary<SoundPlayer, AudioContent> _players = [];

    ScriptAudioController _controller = null!;

    /// <summary>Plays the current clip.</summary>
    SoundPlayer _player = null!;

    public override ScriptAudioController Controller => _controller;

    /// <summary>The clip that was last begun by <see cref="Play"/>.</summary>
    public string? Title { get; private set; }

    /// <summary>From 0 to 1; each clip has its own share of it.</summary>
    public float Volume
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            Steer();
        }
    } = 1;

    /// <summary>The reader's own setting, from 0 to 1. It outlives the script.</summary>
    public float ReaderVolume
    {
        get;
        set
        {
            field = value;
            Steer();
        }
    } = 1;

    public override void Setup(ScriptResourceType type, string name)
    {
        base.Setup(type, name);
        _player = Object.Need<SoundPlayer>();
        _controller = Object.Need<ScriptAudioController>();
        _controller.Setup(this);
    }

    public override void Clear()
    {
        base.Clear();
        _audioContentDict.Clear();
        foreach (var player in _players.Keys)
            player.Clip = null;
        (Title, Volume) = (null, 1);
        _controller.Clear();
    }

    public void AddAudio(string title, float volumeScale, bool isLoop, string source)
    {
        var request = ResourceAdapter.LoadAsync<SoundClip>(source);
        AddRequestData(new AudioContentRequestData(request, title, volumeScale, isLoop));
    }

    public bool Has(string title) => _audioContentDict.ContainsKey(title);

    /// <summary>Begins a clip in place of the current one, or the current one anew.</summary>
    public void Play(string? title = null)
    {
        if (!IsLoaded)
            return;
        if (title is null)
        {
            _player.Play();
            return;
        }
        Play(_player, ContentOf(title));
        Title = title;
    }

    /// <summary>Plays a clip once over the current one.</summary>
    public void PlayOneShot(string title)
    {
        if (!IsLoaded)
            return;
        var content = ContentOf(title) with { IsLoop = false };
        var idle = _players.Keys.FirstOrDefault(player => player != _player && !player.IsPlaying);
        Play(idle ?? Object.Add<SoundPlayer>(), content);
    }

    /// <summary>Holds the current clip. Single ones ring out.</summary>
    public void Pause() => _player.Pause();

    /// <summary>Goes on where <see cref="Pause"/> was called.</summary>
    public void UnPause() => _player.Resume();

    /// <summary>Ends the current clip and all single ones.</summary>
    public void Stop()
    {
        foreach (var player in _players.Keys)
            player.Stop();
    }

    protected override void OnLoaded(BaseRequestData data)
    {
        var (request, title, volumeScale, isLoop) = (AudioContentRequestData)data;
        if (request.GetData<SoundClip>() is not { } clip)
            return;
        clip.Prepare();
        _audioContentDict[title] = new AudioContent(clip, volumeScale, isLoop);
    }

    void Play(SoundPlayer player, AudioContent content)
    {
        _players[player] = content;
        (player.Clip, player.IsLooping, player.Volume) = (content.Clip, content.IsLoop, LoudnessOf(content));
        player.Play();
    }

    AudioContent ContentOf(string title) =>
        _audioContentDict.GetValueOrDefault(title)
        ?? throw new ScriptResourceException("指定されたリソースは登録されていません。");

    void Steer()
    {
        foreach (var (player, content) in _players)
            player.Volume = LoudnessOf(content);
    }

    float LoudnessOf(AudioContent content) => Math.Clamp(Volume * content.VolumeScale, 0, 1) * ReaderVolume;

    sealed record AudioContent(SoundClip Clip, float VolumeScale, bool IsLoop);

    sealed record AudioContentRequestData(BaseResourceRequest Request, string Title, float VolumeScale, bool IsLoop)
        : BaseRequestData(Request);
}
