namespace Engine;

/// <summary>One "key=value" of a template. The value is read once, when it is first needed.</summary>
sealed class TemplateSetting(string key, string text, int line)
{
    object? _value;
    bool _isRead;

    public string Key { get; } = key;

    public string Text { get; } = text;

    public int Line { get; } = line;

    /// <summary>A value that names an object of the template: "@Window/Title".</summary>
    public bool IsReference => Text.StartsWith('@');

    public object? Value(Type type, AssetLibrary library)
    {
        if (!_isRead)
            _value = TextValues.Read(type, Text, library);
        _isRead = true;
        return _value;
    }
}
