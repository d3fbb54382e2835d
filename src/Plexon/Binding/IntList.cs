namespace Plexon;

public partial class IntList
{
    /// <summary>A native list of the values' numbers, which is how enumerations are passed to a library.</summary>
    internal static IntList Of<T>(IEnumerable<T> values)
        where T : struct, Enum => new(values.Select(value => Convert.ToInt32(value)));

    internal static T[] Take<T>(nint handle)
        where T : struct, Enum
    {
        using var list = new IntList(handle, ownsNativeObject: true);
        return [.. list.Select(value => (T)Enum.ToObject(typeof(T), value))];
    }
}
