using System.Globalization;

namespace App;

/// <summary>What stands behind "munyora" on the command line.</summary>
sealed class Options(string[] arguments)
{
    /// <summary>A folder that holds a world of its own: settings, server, players.</summary>
    public string? Data => ValueOf("--data");

    /// <summary>Another player of the same world.</summary>
    public string? Player => ValueOf("--player");

    /// <summary>For developers: the scene to begin with.</summary>
    public string Scene => ValueOf("--scene") ?? "AppLaunch";

    /// <summary>For developers: a PNG file for a picture of the window, after which the program ends.</summary>
    public string? Shot => ValueOf("--shot");

    /// <summary>The seconds before the picture is taken.</summary>
    public float After => ValueOf("--after") is { } text ? float.Parse(text, CultureInfo.InvariantCulture) : 1;

    string? ValueOf(string name)
    {
        var place = Array.IndexOf(arguments, name);
        return place >= 0 && place + 1 < arguments.Length ? arguments[place + 1] : null;
    }
}
