using System.Globalization;

namespace App;

/// <summary>What stands behind "munyora" on the command line.</summary>
sealed class Options(string[] arguments)
{
    /// <summary>A folder that holds a world of its own: settings, server, players.</summary>
    public string? Data => ValueOf("--data");

    /// <summary>Another player of the same world.</summary>
    public string? Player => ValueOf("--player");

    /// <summary>For developers: a scene to go to at once, without logo and title.</summary>
    public string? Scene => ValueOf("--scene");

    /// <summary>For developers: the names of objects to tap, one after the other, such as "ButtonMenu,ButtonOk".</summary>
    public string[] Taps => ValueOf("--tap")?.Split(',') ?? [];

    /// <summary>For developers: a PNG file for a picture of the window, after which the program ends.</summary>
    public string? Shot => ValueOf("--shot");

    /// <summary>The seconds before each tap and before the picture.</summary>
    public float After => ValueOf("--after") is { } text ? float.Parse(text, CultureInfo.InvariantCulture) : 1;

    string? ValueOf(string name)
    {
        var place = Array.IndexOf(arguments, name);
        return place >= 0 && place + 1 < arguments.Length ? arguments[place + 1] : null;
    }
}
