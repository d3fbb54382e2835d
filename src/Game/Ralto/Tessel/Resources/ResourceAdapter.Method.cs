namespace Tamrin.Ralto.Tessel;

public static partial class ResourceAdapter
{
    /// <summary>Where a thing is loaded from.</summary>
    public enum Method
    {
        /// <summary>The source's text decides.</summary>
        DEFAULT = 0,

        /// <summary>What is built into the game.</summary>
        RESOURCES = 1,
        WWW = 2,

        /// <summary>Not there yet.</summary>
        ASSET_BUNDLE = 3,
    }
}
