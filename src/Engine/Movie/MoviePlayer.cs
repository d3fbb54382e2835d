namespace Engine;

/// <summary>
/// Shows a movie over its rectangle: a package of JPEG pictures, "0000.jpg" and on, with a text "info" that gives their
/// number a second, their number, width and height, and perhaps a "sound.ogg". It keeps real time and leaves out
/// pictures rather than falling behind.
/// </summary>
public sealed class MoviePlayer : Graphic
{
    const float LargestLag = 0.1f;

    Task<Film?>? _loading;
    Film? _film;
    Texture? _picture;
    Task? _unpacking;
    byte[] _pixels = [];
    SoundPlayer? _sound;
    int _shown = -1;
    float _time;
    float _volume = 1;

    /// <summary>In milliseconds, or 0 until the movie has been loaded. One that can't be read never gets a length.</summary>
    public int Length => _film?.Length ?? 0;

    /// <summary>Milliseconds from the beginning.</summary>
    public int Position => (int)(_time * 1000);

    public bool IsPlaying { get; private set; }

    public float Volume
    {
        get => _volume;
        set
        {
            _volume = value;
            _sound?.Volume = value;
        }
    }

    public override float PreferredWidth => _film?.Width ?? 0;

    public override float PreferredHeight => _film?.Height ?? 0;

    protected override Texture? Texture => _picture;

    /// <summary>Fetches a movie of the built-in resources in the background.</summary>
    public void Load(string file)
    {
        Unload();
        _loading = Background.Run(() => Film.Open(file));
    }

    /// <summary>Plays on from where the movie stands, as soon as it has been loaded.</summary>
    public void Play()
    {
        IsPlaying = true;
        _sound?.Play(_time);
    }

    public void Stop()
    {
        IsPlaying = false;
        _sound?.Stop();
    }

    /// <summary>Goes to a time in milliseconds.</summary>
    public void Seek(int milliseconds)
    {
        _time = milliseconds / 1000f;
        if (IsPlaying)
            _sound?.Play(_time);
    }

    protected internal override void OnUpdate()
    {
        if (_loading is { IsCompleted: true })
            Take(_loading.Result);
        if (_film is null)
            return;
        if (IsPlaying)
            Advance();
        if (Display.IsOpen)
            ShowFrame(Math.Clamp((int)(_time * _film.Rate), 0, _film.Count - 1));
    }

    protected internal override void OnDestroy() => Unload();

    /// <summary>Before the first picture has come there is nothing to see.</summary>
    protected override void Build(MeshData mesh)
    {
        if (_picture is not null)
            mesh.AddQuad(Place.Rect, new Rect(0, 0, 1, 1), Color);
    }

    void Take(Film? film)
    {
        (_loading, _film) = (null, film);
        if (film?.Sound is not { } sound)
            return;
        sound.Prepare();
        _sound = Object.GetOrAdd<SoundPlayer>();
        _sound.Clip = sound;
        _sound.Volume = _volume;
        if (IsPlaying)
            _sound.Play(_time);
    }

    /// <summary>Advances by the clock, and follows the sound if the two drift apart.</summary>
    void Advance()
    {
        _time += Time.RealDelta;
        if (_sound is { IsPlaying: true } && MathF.Abs(_sound.Position - _time) > LargestLag)
            _time = _sound.Position;
    }

    /// <summary>Pictures are unpacked one after the other on another thread, always the one that is due.</summary>
    void ShowFrame(int frame)
    {
        if (_unpacking is { IsCompleted: false })
            return;
        if (_unpacking is not null)
            ShowPixels();
        _unpacking = frame == _shown ? null : Unpack(frame);
        _shown = frame;
    }

    Task Unpack(int frame)
    {
        var film = _film!;
        if (_pixels.Length == 0)
            _pixels = new byte[film.Width * film.Height * 4];
        var pixels = _pixels;
        return Background.Run(() => film.Unpack(frame, pixels));
    }

    void ShowPixels()
    {
        if (_picture is null)
        {
            _picture = new Texture(_film!.Width, _film.Height);
            MarkVerticesDirty();
        }
        _picture.Write(0, 0, _picture.Width, _picture.Height, _pixels);
    }

    void Unload()
    {
        Stop();
        _picture?.Dispose();
        (_loading, _film, _sound, _picture, _unpacking, _pixels) = (null, null, null, null, null, []);
        (_shown, _time) = (-1, 0);
        MarkVerticesDirty();
    }
}
