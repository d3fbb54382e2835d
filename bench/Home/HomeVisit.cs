using System.Diagnostics;
using Engine;
using Game.Tests;
using Lumo;

namespace Bench.Home;

/// <summary>A guest's visit to the home room, in a window, and what it costs this machine.</summary>
sealed class HomeVisit
{
    const int Frames = 1_000;

    public HomeVisit()
    {
        using var game = TestGame.Start();
        using (var window = new GameWindow("home"))
        {
            game.GoHome();
            TestGame.Pass(seconds: 5);
            window.Frame();
            Megabytes = OwnMemory();
            BytesAFrame = MeasureAllocation();
            Room = FrameTimes.Measure(Frames);
            Common.Inst.OpenInvalidUserDialog();
            Dialog = FrameTimes.Measure(Frames);
        }
        Haste = MeasureHaste();
    }

    /// <summary>What the game holds of the machine's memory, its server included.</summary>
    public long Megabytes { get; }

    /// <summary>The median, since now and then something begins in the room.</summary>
    public long BytesAFrame { get; }

    public FrameTimes Room { get; }

    /// <summary>From the moment when a dialog is asked for.</summary>
    public FrameTimes Dialog { get; }

    /// <summary>How many times faster than real time the room lives when nobody looks. Other programs get in the way.</summary>
    public double Haste { get; }

    /// <summary>Without what this program left behind on the way to the room, and without libraries shared with others.</summary>
    static long OwnMemory()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        var own = File.ReadLines("/proc/self/status").First(static line => line.StartsWith("RssAnon"));
        return long.Parse(own.Split(default(char[]), StringSplitOptions.RemoveEmptyEntries)[1]) / 1024;
    }

    static long MeasureAllocation()
    {
        var bytes = new long[Frames];
        for (var i = 0; i < Frames; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            Runtime.Frame(FrameTimes.Step);
            bytes[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Array.Sort(bytes);
        return bytes[Frames / 2];
    }

    static double MeasureHaste()
    {
        var best = 0.0;
        for (var round = 0; round < 50; round++)
        {
            var clock = Stopwatch.StartNew();
            for (var i = 0; i < Frames; i++)
                Runtime.Frame(FrameTimes.Step);
            best = Math.Max(best, Frames * FrameTimes.Step / clock.Elapsed.TotalSeconds);
        }
        return best;
    }
}
