using System.Globalization;
using Raylib_cs;

namespace Engine;

/// <summary>Where the window stands and how large it is, kept among the preferences from one start to the next.</summary>
static class WindowPlace
{
    const string Preference = "Window";

    /// <summary>
    /// Bars and title take up to 15% of a small screen whose desktop is enlarged. Windows doesn't keep windows clear of its
    /// task bar, and KDE half maximises those that are too high or as wide as the screen.
    /// </summary>
    const float ShareOfScreen = 0.85f;

    /// <summary>So many rows, or a multiple, have a width in whole pixels. Other heights can show a line of the ground.</summary>
    const int Step = 16;

    const int MinHeight = 320;

    /// <summary>Puts the window where it was. The first time, or if the screen has changed, it stands in the middle.</summary>
    public static void Restore()
    {
        Raylib.SetWindowMinSize((int)(MinHeight * Screen.Width / Screen.Height), MinHeight);
        if (Read() is [var x, var y, var width, var height] && IsOnScreen(x, y, width, height))
        {
            Raylib.SetWindowSize(width, height);
            Raylib.SetWindowPosition(x, y);
            return;
        }
        var monitor = Raylib.GetCurrentMonitor();
        var corner = Raylib.GetMonitorPosition(monitor);
        var (wide, high) = (Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        height = (int)(MathF.Min(high, wide * Screen.Height / Screen.Width) * ShareOfScreen) / Step * Step;
        width = (int)MathF.Round(height * Screen.Width / Screen.Height);
        Raylib.SetWindowSize(width, height);
        Raylib.SetWindowPosition((int)corner.X + (wide - width) / 2, (int)corner.Y + (high - height) / 2);
    }

    public static void Save()
    {
        // Windows puts a minimised window far off the screen. Only its width tells that the desktop shows a window full
        // screen: Macs leave out the rows beside the camera.
        if (
            (Raylib.IsWindowMinimized() && OperatingSystem.IsWindows())
            || Raylib.IsWindowMaximized()
            || Raylib.GetScreenWidth() >= Raylib.GetMonitorWidth(Raylib.GetCurrentMonitor())
        )
            return;
        var corner = Raylib.GetWindowPosition();
        int[] place = [(int)corner.X, (int)corner.Y, Raylib.GetScreenWidth(), Raylib.GetScreenHeight()];
        Preferences.Set(Preference, string.Join(' ', place));
        try
        {
            Preferences.Save();
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The window's place is not kept: {trouble.Message}");
        }
    }

    static int[] Read() =>
        [
            .. (Preferences.Get(Preference) ?? "")
                .Split(' ')
                .Select(word => int.TryParse(word, CultureInfo.InvariantCulture, out var number) ? number : -1),
        ];

    /// <summary>Whether the window's title could be reached: its upper middle is on a monitor that is wider, and no lower.</summary>
    static bool IsOnScreen(int x, int y, int width, int height)
    {
        for (var monitor = 0; monitor < Raylib.GetMonitorCount(); monitor++)
        {
            var corner = Raylib.GetMonitorPosition(monitor);
            var (wide, high) = (Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
            var (left, top) = (x + width / 2 - (int)corner.X, y - (int)corner.Y);
            if (
                left >= 0
                && left < wide
                && top >= 0
                && top < high
                && width < wide
                && height <= high
                && height >= MinHeight
            )
                return true;
        }
        return false;
    }
}
