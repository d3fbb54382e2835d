using System.Text.RegularExpressions;

namespace Lumo;

/// <summary>Names and pictures of players as the platform gives them.</summary>
static partial class PlayerProfile
{
    /// <summary>The name with a star in place of each surrogate pair, such as an emoji.</summary>
    public static string CleanName(string name) => SurrogateHalf().Replace(name, "*").Replace("**", "*");

    public static string SmallIcon(string url) => url == "" ? "" : url + "/small";

    [GeneratedRegex("[\uD800-\uDFFF]")]
    private static partial Regex SurrogateHalf();
}
