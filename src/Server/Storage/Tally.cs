using System.Buffers.Binary;

namespace Server.Storage;

/// <summary>How far a world has come. Both numbers only grow, so of two databases the one with more changes is the newer.</summary>
readonly record struct Tally(long Changes, int LastUserId)
{
    public const int Size = NumbersSize + sizeof(long);

    const int NumbersSize = sizeof(long) + sizeof(int);

    /// <summary>None if the bytes are damaged.</summary>
    public static Tally? Read(ReadOnlySpan<byte> bytes)
    {
        if (bytes.Length != Size)
            return null;
        var tally = new Tally(
            BinaryPrimitives.ReadInt64LittleEndian(bytes),
            BinaryPrimitives.ReadInt32LittleEndian(bytes[sizeof(long)..])
        );
        return bytes.SequenceEqual(tally.ToBytes()) ? tally : null;
    }

    public byte[] ToBytes()
    {
        var bytes = new byte[Size];
        BinaryPrimitives.WriteInt64LittleEndian(bytes, Changes);
        BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(sizeof(long)), LastUserId);
        BinaryPrimitives.WriteInt64LittleEndian(bytes.AsSpan(NumbersSize), Checksum.Of(bytes.AsSpan(..NumbersSize)));
        return bytes;
    }
}
