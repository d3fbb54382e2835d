namespace Plexon.Generator;

/// <summary>A line of a description that the generator can't read.</summary>
sealed class SdkException(SdkLine line, string why) : Exception(why)
{
    public SdkLine Line => line;
}
