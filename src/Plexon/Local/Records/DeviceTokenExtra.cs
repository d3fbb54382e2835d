namespace Plexon.Local;

partial class DeviceTokenExtra
{
    public const int TEXT_SIZE = 8;
    public const int VALUE_SIZE = 8;

    public bool SetText(string? value) => Put(Texts, value, TEXT_SIZE);

    public bool SetValue(int value) => Put(Values, value, VALUE_SIZE);

    static bool Put<TList, T>(LocalList<TList, T> list, T value, int room)
        where TList : LocalList<TList, T>, new()
    {
        if (list.Count == room)
            return false;
        list.Add(value);
        return true;
    }
}
