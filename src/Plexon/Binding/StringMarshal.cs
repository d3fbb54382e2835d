namespace Plexon;

/// <summary>A text whose buffer outlives the call that it is passed to.</summary>
sealed class StringMarshal(string? text) : IDisposable
{
    internal nint handle = Utf8.Make(text);

    public void Dispose() => Utf8.Free(Interlocked.Exchange(ref handle, 0));
}
