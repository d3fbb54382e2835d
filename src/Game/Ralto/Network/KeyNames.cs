using System.Text;

namespace Tamrin.Ralto.Network;

/// <summary>Interns the keys of a reply, whose lists repeat the same few keys in every row.</summary>
sealed class KeyNames
{
    const int Slots = 1024;

    readonly string?[] _names = new string?[Slots];

    public string Get(ReadOnlySpan<byte> utf8)
    {
        if (utf8.IsEmpty)
            return "";

        ref var name = ref _names[Slot(utf8)];
        if (name is null || !Ascii.Equals(utf8, name))
            name = Encoding.UTF8.GetString(utf8);
        return name;
    }

    /// <summary>Length and three letters tell the server's keys apart well enough, and cost less than a whole hash.</summary>
    static int Slot(ReadOnlySpan<byte> utf8) =>
        (((utf8.Length * 31 + utf8[0]) * 31 + utf8[utf8.Length / 2]) * 31 + utf8[^1]) & (Slots - 1);
}
