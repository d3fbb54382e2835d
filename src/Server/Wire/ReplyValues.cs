using System.Globalization;

namespace Server.Wire;

/// <summary>How the client wants truth values and times.</summary>
static class ReplyValues
{
    public static int AsFlag(this bool flag) => flag ? 1 : 0;

    public static string AsText(this DateTime time) =>
        time.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
}
