using OggVorbisEncoder;

namespace Studio.Sounds;

/// <summary>Packs a recording into the bytes of an Ogg Vorbis file, the same ones each time.</summary>
static class OggFile
{
    const float Quality = 0.5f;
    const int Piece = 1024;

    /// <summary>The number of samples that the encoder drops at the start.</summary>
    const int EncoderDelay = 1024;

    public static byte[] Write(Recording recording, bool isLoop)
    {
        var info = VorbisInfo.InitVariableBitRate(2, Recording.Rate, Quality);
        var stream = new OggStream(1);
        stream.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        stream.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(new Comments()));
        stream.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
        using var file = new MemoryStream();
        Flush(stream, file, all: true);
        var state = ProcessingState.Create(info);
        float[][] sides = [Lead(recording.Left, isLoop), Lead(recording.Right, isLoop)];
        for (var at = 0; at < sides[0].Length; at += Piece)
        {
            state.WriteData(sides, Math.Min(Piece, sides[0].Length - at), at);
            Pack(state, stream, file);
        }
        state.WriteEndOfStream();
        Pack(state, stream, file);
        Flush(stream, file, all: true);
        return file.ToArray();
    }

    /// <summary>Prepends the samples that the encoder drops: silence, or the end of a loop.</summary>
    static float[] Lead(float[] side, bool isLoop) =>
        [.. isLoop ? side.AsSpan(side.Length - EncoderDelay) : new float[EncoderDelay], .. side];

    static void Pack(ProcessingState state, OggStream stream, Stream file)
    {
        while (state.PacketOut(out var packet))
            stream.PacketIn(packet);
        Flush(stream, file, all: false);
    }

    static void Flush(OggStream stream, Stream file, bool all)
    {
        while (stream.PageOut(out var page, all))
        {
            file.Write(page.Header);
            file.Write(page.Body);
        }
    }
}
