using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>A movie's pictures and sound.</summary>
sealed class Film
{
    readonly AssetPackage _package;

    Film(AssetPackage package)
    {
        _package = package;
        var info = Encoding.UTF8.GetString(package.Read("info") ?? throw new InvalidDataException("It has no info."));
        if (
            Array.ConvertAll(info.Split(' '), word => int.Parse(word, CultureInfo.InvariantCulture))
            is not [> 0 and var rate, > 0 and var count, > 0 and var width, > 0 and var height]
        )
            throw new InvalidDataException("Its info says nothing.");
        (Rate, Count, Width, Height) = (rate, count, width, height);
        if (package.Read("sound.ogg") is { } sound)
            Sound = new SoundClip("sound", sound);
    }

    /// <summary>Pictures a second.</summary>
    public int Rate { get; }

    public int Count { get; }

    public int Width { get; }

    public int Height { get; }

    /// <summary>In milliseconds.</summary>
    public int Length => Count * 1000 / Rate;

    public SoundClip? Sound { get; }

    /// <summary>Opens a movie, or gives none and logs why.</summary>
    public static Film? Open(string file)
    {
        try
        {
            return new Film(
                new AssetPackage(
                    new MemoryStream(
                        Resources.BuiltIn.Source.Read(file) ?? throw new FileNotFoundException("It isn't there.")
                    )
                )
            );
        }
        catch (Exception exception)
            when (exception is IOException or InvalidDataException or FormatException or OverflowException)
        {
            Log.Exception(exception, $"the movie {file}");
            return null;
        }
    }

    /// <summary>Unpacks a picture; a damaged one leaves the pixels as they were.</summary>
    public void Unpack(int frame, byte[] pixels)
    {
        try
        {
            if (_package.Read($"{frame:0000}.jpg") is { } picture)
                Pictures.Unpack(picture, Width, Height, pixels);
        }
        catch (InvalidDataException exception)
        {
            Log.Exception(exception, $"picture {frame} of a movie");
        }
    }
}
