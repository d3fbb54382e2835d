using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;

namespace Server.Storage;

/// <summary>SQLite checks the structure of its file, but doesn't notice a changed byte in a value. This does.</summary>
static class Checksum
{
    public static long OfPlayer(int userId, string mid, byte[] document) =>
        Of(document, start: Of(Encoding.UTF8.GetBytes(mid), start: (uint)userId));

    public static uint Of(ReadOnlySpan<byte> bytes, uint start = uint.MaxValue)
    {
        var sum = start;
        var words = MemoryMarshal.Cast<byte, ulong>(bytes);
        foreach (var word in words)
            sum = BitOperations.Crc32C(sum, word);
        foreach (var rest in bytes[(words.Length * sizeof(ulong))..])
            sum = BitOperations.Crc32C(sum, rest);
        return sum;
    }
}
