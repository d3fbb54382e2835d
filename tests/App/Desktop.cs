using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Engine;

namespace App.Tests;

/// <summary>A virtual screen with the game on it, its mouse, and an eye on the game's log.</summary>
sealed class Desktop : IDisposable
{
    /// <summary>A machine without a graphics card may draw only a few frames a second.</summary>
    static readonly TimeSpan Timeout = TimeSpan.FromMinutes(1);

    /// <summary>A click may come too early, while a button still moves to its place.</summary>
    static readonly TimeSpan BetweenClicks = TimeSpan.FromSeconds(3);

    static readonly string Program = Path.Combine(AppContext.BaseDirectory, "munyora");

    readonly string _world = Directory.CreateTempSubdirectory("munyora-").FullName;
    readonly BlockingCollection<string> _log = [];
    readonly List<string> _seen = [];
    readonly Process _screen;
    readonly string _display;
    Process? _game;

    public Desktop()
    {
        _screen = Start("Xvfb", "-displayfd", "1", "-screen", "0", "1280x1400x24", "-nolisten", "tcp");
        _display = ":" + _screen.StandardOutput.ReadLine();
    }

    public void StartGame()
    {
        _game = Start(Program, "--data", _world);
        _game.OutputDataReceived += (_, line) => _log.Add(line.Data ?? "");
        _game.BeginOutputReadLine();
    }

    /// <summary>Ends the game as a crash would.</summary>
    public void KillGame()
    {
        _game!.Kill(entireProcessTree: true);
        _game.WaitForExit();
        _game.Dispose();
    }

    /// <summary>Starts the game once more beside the first, and gives its exit code and its log.</summary>
    public (int Code, string Log) RunSecondGame(params string[] options)
    {
        using var second = Start(Program, ["--data", _world, "--shot", Path.Combine(_world, "second.png"), .. options]);
        var log = second.StandardOutput.ReadToEnd();
        second.WaitForExit();
        return (second.ExitCode, log);
    }

    /// <summary>Waits until the game's log says something that it hasn't said before.</summary>
    public void WaitFor(string line)
    {
        if (!Appears(line, Timeout))
            throw NotLogged(line);
    }

    /// <summary>Clicks a point of the game's screen until the log says what should follow.</summary>
    public void ClickUntil(Vector2 point, string line)
    {
        for (var waited = TimeSpan.Zero; waited < Timeout; waited += BetweenClicks)
        {
            Click(point);
            if (Appears(line, BetweenClicks))
                return;
        }
        throw NotLogged(line);
    }

    public void Dispose()
    {
        // The server that the game has started ends with its world.
        foreach (var process in (Process?[])[_game, _screen])
        {
            process?.Kill(entireProcessTree: true);
            process?.WaitForExit();
            process?.Dispose();
        }
        Directory.Delete(_world, recursive: true);
    }

    TimeoutException NotLogged(string line) => new($"\"{line}\" doesn't come after:\n{string.Join('\n', _seen)}");

    bool Appears(string wanted, TimeSpan timeout)
    {
        var start = Stopwatch.GetTimestamp();
        while (timeout - Stopwatch.GetElapsedTime(start) is { Ticks: > 0 } left)
        {
            if (!_log.TryTake(out var line, left))
                return false;
            _seen.Add(line);
            if (line.EndsWith(wanted))
                return true;
        }
        return false;
    }

    void Click(Vector2 point)
    {
        var window = FindWindow();
        var frame = GameWindow.Fit(window.Size);
        var x = window.X + frame.X + point.X / Screen.Width * frame.Width;
        var y = window.Y + frame.Y + (1 - point.Y / Screen.Height) * frame.Height;
        Mouse("mousemove", $"{(int)x}", $"{(int)y}", "mousedown", "1", "sleep", "0.2", "mouseup", "1");
    }

    /// <summary>Where the window is, from the screen's top left corner.</summary>
    Rect FindWindow()
    {
        var id = Mouse("search", "--onlyvisible", "--pid", $"{_game!.Id}").Split('\n')[0];
        var values = Mouse("getwindowgeometry", "--shell", id)
            .Split('\n')
            .Select(static line => line.Split('='))
            .ToDictionary(static pair => pair[0], static pair => pair[1]);
        return new Rect(Of("X"), Of("Y"), Of("WIDTH"), Of("HEIGHT"));

        int Of(string name) => int.Parse(values[name], CultureInfo.InvariantCulture);
    }

    string Mouse(params string[] arguments)
    {
        using var tool = Start("xdotool", arguments);
        return tool.StandardOutput.ReadToEnd().Trim();
    }

    Process Start(string program, params string[] arguments)
    {
        var start = new ProcessStartInfo(program, arguments)
        {
            RedirectStandardOutput = true,
            Environment = { ["DISPLAY"] = _display, ["WAYLAND_DISPLAY"] = null },
        };
        return Process.Start(start)!;
    }
}
