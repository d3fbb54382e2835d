namespace Plexon.Generator;

/// <summary>A line of a description that says nothing the generator understands.</summary>
sealed class SdkException(SdkLine line, string why) : Exception(why)
{
    public SdkLine Line => line;
}
