namespace Server.Commands;

/// <summary>The key under which a parameter is posted, where that is not its name in capitals.</summary>
/// <param name="key">For an array of numbered keys, a pattern like "BOOST{0}" or "ROOM_{0}_FURNITURE_ID{1}".</param>
/// <param name="counts">How far each number of the pattern runs, from 1.</param>
[AttributeUsage(AttributeTargets.Parameter)]
public sealed class PostedAttribute(string key, params int[] counts) : Attribute
{
    public string Key { get; } = key;

    public int[] Counts { get; } = counts;
}
