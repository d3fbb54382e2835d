using System.Globalization;

namespace Tamrin.Ralto.Utils;

/// <summary>Dates as the server writes them and as the settings keep them, such as "2026-04-01 09:30:00".</summary>
static class DateText
{
    const string Pattern = "yyyy-MM-dd HH:mm:ss";

    public static string Format(DateTime date) => date.ToString(Pattern, CultureInfo.InvariantCulture);

    /// <summary>A wait as a row shows it, such as "59:07".</summary>
    public static string MinutesAndSeconds(int seconds) => $"{seconds / 60:00}:{seconds % 60:00}";

    /// <exception cref="FormatException">The text is no date.</exception>
    public static DateTime Parse(string text) =>
        TryParse(text, out var date) ? date : throw new FormatException("this is no date");

    public static bool TryParse(string text, out DateTime date) =>
        DateTime.TryParseExact(text, Pattern, CultureInfo.InvariantCulture, DateTimeStyles.None, out date);
}
