namespace Engine;

/// <summary>
/// A picture that can be drawn. Pixels are four bytes (red, green, blue, opacity), rows from the top, colours already
/// multiplied by their opacity. They reach the graphics card a part a frame, and what is missing when the texture is first
/// drawn.
/// </summary>
public sealed class Texture : IDisposable
{
    readonly Func<byte[]?>? _file;
    Lazy<byte[]>? _reading;
    byte[]? _pixels;
    IGraphicsCard? _card;
    uint _id;
    int _rowsSent;
    bool _isEmpty;

    /// <summary>Makes a texture from pixels, or an empty one to write into.</summary>
    public Texture(int width, int height, byte[]? pixels = null)
    {
        (Width, Height) = (width, height);
        _pixels = pixels;
    }

    Texture(int width, int height, byte[] picture, Func<byte[]?> file, TextureQueue? queue)
        : this(width, height)
    {
        _file = file;
        if (queue is null)
            return;
        var reading = _reading = new Lazy<byte[]>(() => Unpack(picture));
        Background.Run(() =>
        {
            _ = reading.Value;
            queue.Add(this);
        });
    }

    ~Texture() => Free();

    public int Width { get; }

    public int Height { get; }

    /// <summary>Whether the picture can't hold a clear pixel. One that could may still have none.</summary>
    public bool IsOpaque { get; private init; }

    public bool IsDisposed { get; private set; }

    /// <summary>Whether the picture was read from a file, and so never changes.</summary>
    internal bool IsFromFile => _file is not null;

    /// <summary>A copy with more pixels, for a window that is larger than the picture was made for.</summary>
    internal Texture? Enlarged { get; set; }

    /// <summary>Whether the card has drawn all of it, if it is there to be drawn into.</summary>
    internal bool IsDrawn { get; set; }

    /// <summary>
    /// Takes a PNG or JPEG picture; none if the bytes are neither. The pixels are read on another thread, and only where
    /// there is a display to show them.
    /// </summary>
    /// <param name="file">Gives the picture again for another display, so that it isn't held until then.</param>
    public static Texture? Read(byte[] picture, Func<byte[]?>? file = null)
    {
        if (Pictures.FormOf(picture) is not { } form)
            return null;
        return new Texture(form.Width, form.Height, picture, file ?? (() => picture), Display.Queue)
        {
            IsOpaque = form.IsOpaque,
        };
    }

    /// <summary>Makes a texture that takes up room on the card alone. Every pixel has to be drawn before it is shown.</summary>
    internal static Texture ForDrawing(int width, int height) => new(width, height) { _isEmpty = true };

    /// <summary>Replaces a part of the picture; the corner is counted from the top left.</summary>
    public void Write(int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        if (_card is not null && _card == Display.Card)
        {
            _card.ChangeTexture(IdOn(_card), x, y, width, height, pixels);
            return;
        }
        var all = Pixels();
        for (var row = 0; row < height; row++)
            pixels.Slice(row * width * 4, width * 4).CopyTo(all.AsSpan(((y + row) * Width + x) * 4));
    }

    public void Dispose()
    {
        Free();
        GC.SuppressFinalize(this);
    }

    /// <summary>The card's id of the texture. What is not uploaded yet is uploaded now.</summary>
    internal uint IdOn(IGraphicsCard card)
    {
        var everything = int.MaxValue;
        Send(card, ref everything);
        return _id;
    }

    /// <summary>Uploads as many of the missing rows as the budget allows. True if the texture is complete.</summary>
    internal bool Send(IGraphicsCard card, ref int bytesLeft)
    {
        if (IsDisposed || _card == card && _rowsSent == Height)
            return true;
        if (_card != card)
            (_card, _id, _rowsSent) = (card, card.AddTexture(Width, Height), _isEmpty ? Height : 0);
        if (_rowsSent == Height)
            return true;
        var row = Width * 4;
        var rows = Math.Clamp(bytesLeft / row, 1, Height - _rowsSent);
        card.ChangeTexture(_id, 0, _rowsSent, Width, rows, Pixels().AsSpan(_rowsSent * row, rows * row));
        bytesLeft -= rows * row;
        _rowsSent += rows;
        if (_rowsSent < Height)
            return false;
        (_pixels, _reading) = (null, null);
        return true;
    }

    byte[] Pixels()
    {
        return _pixels ??= _reading?.Value ?? Unpack(_file?.Invoke());
    }

    byte[] Unpack(byte[]? picture)
    {
        var pixels = new byte[Width * Height * 4];
        if (picture is not null)
            Pictures.Unpack(picture, Width, Height, pixels);
        return pixels;
    }

    void Free()
    {
        Enlarged?.Dispose();
        if (_card is not null && _card == Display.Card)
            Display.Discard(_id);
        (_card, _id, _pixels, IsDisposed) = (null, 0, null, true);
    }
}
