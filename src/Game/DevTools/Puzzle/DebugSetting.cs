using System.Globalization;
using System.Reflection;

namespace Lumo;

/// <summary>A line of the debug panel: a switch or a number of <see cref="PuzzleSettings"/>, read and written as text.</summary>
/// <param name="Name">The setting's name, behind <see cref="OwnPrefix"/> if the server has a value for it too.</param>
/// <param name="Fallback">Stands in for a text that is no number of the setting's kind.</param>
public sealed record DebugSetting(string Name, float Fallback = 0, float Min = 0, float Max = 0)
{
    public const string OwnPrefix = "Prefs_";

    readonly PropertyInfo _property = typeof(PuzzleSettings).GetProperty(
        Name.Replace(OwnPrefix, "", StringComparison.Ordinal)
    ) ?? throw new ArgumentException($"{Name} is no setting of a play.", nameof(Name));

    /// <summary>How much more the panel shows than the setting holds: a union's count leaves out the tapped piece.</summary>
    public int ShownAbove { get; init; }

    public bool IsSwitch => _property.PropertyType == typeof(bool);

    /// <summary>The server's start record has a value of this name, which counts unless the panel says otherwise.</summary>
    public bool HasServerValue => Name.StartsWith(OwnPrefix, StringComparison.Ordinal);

    public string ServerName => $"Server_{_property.Name}";

    public string Read(PuzzleSettings settings) =>
        AsText(_property.GetValue(settings) is int count ? count + ShownAbove : _property.GetValue(settings));

    public string ReadServerValue(PuzzleStartData.PuzzleData tuning) =>
        AsText(tuning.GetType().GetProperty(_property.Name)!.GetValue(tuning));

    /// <summary>Stores a value, kept within its range.</summary>
    public void Write(PuzzleSettings settings, string text)
    {
        if (IsSwitch)
            _property.SetValue(settings, text == bool.TrueString);
        else if (_property.PropertyType == typeof(int))
            _property.SetValue(
                settings,
                (int)Limit(int.TryParse(text, CultureInfo.InvariantCulture, out var count) ? count : Fallback)
                    - ShownAbove
            );
        else
            _property.SetValue(
                settings,
                Limit(float.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : Fallback)
            );
    }

    static string AsText(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    float Limit(float value) => Math.Clamp(float.IsNaN(value) ? Fallback : value, Min, Max);
}
