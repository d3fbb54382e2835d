namespace Plexon.Local;

partial class IntList
{
    public static IntList Of<T>(IEnumerable<T> values)
        where T : struct, Enum
    {
        var list = new IntList();
        list.AddRange(values.Select(value => Convert.ToInt32(value)));
        return list;
    }

    public T[] To<T>()
        where T : struct, Enum => [.. this.Select(value => (T)Enum.ToObject(typeof(T), value))];
}
