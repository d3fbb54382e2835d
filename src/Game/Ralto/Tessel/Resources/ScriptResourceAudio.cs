using static Tamrin.Ralto.Tessel.ScriptResourceManager;

namespace Tamrin.Ralto.Tessel;

/// <summary>A sound channel with the clips that it can play: music, sound effects, or the voice of one speaker.</summary>
public sealed class ScriptResourceAudio : BaseScriptResource
{
    readonly Dictionary<string, AudioContent> _audioContentDict = [];
    ScriptAudioController _controller = null!;
    SoundPlayer _player = null!;

    /// <summary>Plays single clips over the current one, whose volume must not change theirs.</summary>
    SoundPlayer _overlay = null!;

    float _volume = 1;

    public override ScriptAudioController Controller => _controller;

    /// <summary>The clip that was last begun by <see cref="Play"/>.</summary>
    public string? Title { get; private set; }

    /// <summary>From 0 to 1; each clip has its own share of it.</summary>
    public float Volume
    {
        get => _volume;
        set
        {
            _volume = Math.Clamp(value, 0, 1);
            if (Title is not null && _audioContentDict.TryGetValue(Title, out var content))
                _player.Volume = LoudnessOf(content);
        }
    }

    public bool IsMute
    {
        get => _player.IsMuted;
        set => _player.IsMuted = _overlay.IsMuted = value;
    }

    public bool IsLoop
    {
        get => _player.IsLooping;
        set => _player.IsLooping = value;
    }

    public override void Setup(ScriptResourceType type, string name)
    {
        base.Setup(type, name);
        _player = Object.Need<SoundPlayer>();
        _overlay = Object.Add<SoundPlayer>();
        _controller = Object.Need<ScriptAudioController>();
        _controller.Setup(this);
    }

    public override void Clear()
    {
        base.Clear();
        _audioContentDict.Clear();
        (Title, _volume, IsMute, _player.Clip) = (null, 1, false, null);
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
        if (title is not null)
        {
            var content = ContentOf(title);
            Title = title;
            (_player.Clip, _player.IsLooping, _player.Volume) = (content.Clip, content.IsLoop, LoudnessOf(content));
        }
        _player.Play();
    }

    /// <summary>Plays a clip once over the current one.</summary>
    public void PlayOneShot(string title)
    {
        if (!IsLoaded)
            return;
        var content = ContentOf(title);
        _overlay.PlayOnce(content.Clip, LoudnessOf(content));
    }

    public void Pause() => _player.Pause();

    /// <summary>Goes on where <see cref="Pause"/> was called.</summary>
    public void UnPause() => _player.Resume();

    public void Stop() => _player.Stop();

    protected override void OnLoaded(BaseRequestData data)
    {
        var (request, title, volumeScale, isLoop) = (AudioContentRequestData)data;
        if (request.GetData<SoundClip>() is { } clip)
            _audioContentDict[title] = new AudioContent(clip, volumeScale, isLoop);
    }

    AudioContent ContentOf(string title) =>
        _audioContentDict.GetValueOrDefault(title)
        ?? throw new ScriptResourceException("指定されたリソースは登録されていません。");

    float LoudnessOf(AudioContent content) => Math.Clamp(_volume * content.VolumeScale, 0, 1);

    sealed record AudioContent(SoundClip Clip, float VolumeScale, bool IsLoop);

    sealed record AudioContentRequestData(BaseResourceRequest Request, string Title, float VolumeScale, bool IsLoop)
        : BaseRequestData(Request);
}
