using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Engine;

namespace App.Tests;

/// <summary>A virtual screen with the game on it, its mouse, and an eye on the game's log.</summary>
sealed class Desktop : IDisposable
{
    /// <summary>A second of the game's time, which is more than any button needs to move to its place.</summary>
    const int FramesToSettle = 60;

    static readonly string Program = Path.Combine(AppContext.BaseDirectory, "munyora");

    readonly string _world = Directory.CreateTempSubdirectory("munyora-").FullName;
    readonly List<string> _seen = [];
    readonly Process _screen;
    readonly string _display;
    Process? _game;

    /// <summary>The running game's lines that nobody has read yet; null is the end of its log.</summary>
    BlockingCollection<string?> _log = [];

    public Desktop()
    {
        // A small screen is quick to paint. One that resets after its last window turns the next one away meanwhile.
        _screen = Start("Xvfb", "-displayfd", "1", "-screen", "0", "640x720x24", "-nolisten", "tcp", "-noreset");
        _display = ":" + _screen.StandardOutput.ReadLine();
    }

    public void StartGame(params string[] options)
    {
        _game = Start(Program, ["--data", _world, .. options]);
        var log = _log = [];
        _game.OutputDataReceived += (_, line) => log.Add(line.Data);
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

    /// <summary>Waits until the game's log says something that it hasn't said before, and gives that line.</summary>
    public string WaitFor(string wanted)
    {
        using var hang = new CancellationTokenSource(RealTime.HangTimeout);
        while (!hang.IsCancellationRequested && _log.TryTake(out var line, RealTime.HangTimeout) && line is not null)
        {
            _seen.Add(line);
            if (line.Contains($" {wanted} ") || line.EndsWith(wanted))
                return line;
        }
        throw new TimeoutException($"\"{wanted}\" doesn't come after:\n{string.Join('\n', _seen)}");
    }

    /// <summary>
    /// Clicks a point of the game's screen once, when what has just appeared has come to rest. No pause could see to that
    /// on a machine of any speed. But the game takes one press or release a frame, in their order, so clicks into the
    /// window's empty corner hold this one back by a known number of frames.
    /// </summary>
    public void Click(Vector2 point)
    {
        var window = FindWindow();
        ClickAt(window, new Vector2(10, Screen.Height - 10), times: FramesToSettle / 2);
        ClickAt(window, point, times: 1);
    }

    /// <summary>Clicks one point after the other, each so often that some frames lie between them.</summary>
    public void ClickEach(Vector2[] points)
    {
        var window = FindWindow();
        foreach (var point in points)
            ClickAt(window, point, times: 3);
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

    void ClickAt(Rect window, Vector2 place, int times)
    {
        var frame = GameWindow.Fit(window.Size);
        var x = window.X + frame.X + place.X / Screen.Width * frame.Width;
        var y = window.Y + frame.Y + (1 - place.Y / Screen.Height) * frame.Height;
        Mouse("mousemove", $"{(int)x}", $"{(int)y}", "click", "--repeat", $"{times}", "--delay", "1", "1");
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
