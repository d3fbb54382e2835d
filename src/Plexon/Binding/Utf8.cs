using System.Runtime.InteropServices;
using System.Text;

namespace Plexon;

/// <summary>A text as it crosses the entry table: NUL-terminated UTF-8 from the C heap, or null for no text.</summary>
readonly unsafe ref struct Utf8(string? text)
{
    public nint Address { get; } = Make(text);

    public void Dispose() => Free(Address);

    public static nint Make(string? text)
    {
        if (text is null)
            return 0;
        var length = Encoding.UTF8.GetByteCount(text);
        var buffer = (byte*)NativeMemory.Alloc((nuint)length + 1);
        Encoding.UTF8.GetBytes(text, new Span<byte>(buffer, length));
        buffer[length] = 0;
        return (nint)buffer;
    }

    public static string? Read(nint address) => Marshal.PtrToStringUTF8(address);

    /// <summary>Reads a text that was handed over, and frees its buffer.</summary>
    public static string? Take(nint address)
    {
        var text = Read(address);
        Free(address);
        return text;
    }

    public static void Free(nint address) => NativeMemory.Free((void*)address);
}
