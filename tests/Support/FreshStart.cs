using System.Reflection;
using Microsoft.Extensions.Time.Testing;
using Xunit.v3;

namespace Testing;

/// <summary>
/// Gives each test of a suite the same beginning: everything static as in a new process, the same date, the same luck, and
/// background work in lock-step with the frames.
/// </summary>
public sealed class FreshStart : INotifyTestLifecycle
{
    /// <summary>The seed of all chance in a test. The one that a run prints only chooses the order of the tests.</summary>
    public const int Seed = 1;

    /// <summary>When a test begins unless it names a date: a Wednesday noon.</summary>
    public static readonly DateTime UsualDate = new(2026, 5, 13, 12, 0, 0);

    /// <summary>The classes whose statics outlive a test: the window, and caches that are slow to fill.</summary>
    static readonly Type[] Kept =
    [
        .. ((string[])["Display", "XServer", "XEvents", "Fonts", "Members"]).Select(EngineClass),
    ];

    static readonly StaticState Untouched = new(
        Assemblies("Engine", "Game", "munyora").SelectMany(static assembly => assembly.GetTypes()).Except(Kept)
    );

    static readonly List<string> Errors = [];

    /// <summary>Raised after each test, also after one whose class couldn't be made.</summary>
    public static event Action? TestFinished;

    /// <summary>The clock of game, server and platform. It moves with the frames; its time zone is UTC.</summary>
    public static FakeTimeProvider Clock { get; private set; } = null!;

    /// <summary>What has been logged as an error since the test began.</summary>
    public static string[] LoggedErrors
    {
        get
        {
            lock (Errors)
                return [.. Errors];
        }
    }

    /// <summary>Does to everything static what ending the program and starting it again would. The clock goes on.</summary>
    public static void ResetStatics()
    {
        EndRuntime();
        Untouched.Restore();
        Time.Provider = Clock;
        Background.LockStep = new LockStep();
        Luck.Seed(Seed);
        Log.Written += static (kind, text, _) =>
        {
            if (kind is LogKind.Error or LogKind.Exception)
                NoteError(text);
        };
    }

    /// <summary>Sets the date, as the owner of a machine can. No time-out runs out by it.</summary>
    public static void SetDate(DateTime date) => Clock.AdjustTime(new DateTimeOffset(date, TimeSpan.Zero));

    /// <summary>Lets the date come for somebody who is there all the time, and moves the mouse now and then.</summary>
    public static void StayUntil(DateTime date)
    {
        for (var step = 0; Time.Date < date; step++)
        {
            var next = Time.Date.AddMinutes(50);
            SetDate(next < date ? next : date);
            Input.Move(new(step % 2, 0));
            FrameLoop.Frames(1);
        }
    }

    /// <summary>Adds to <see cref="LoggedErrors"/>. May be called on any thread.</summary>
    public static void NoteError(string text)
    {
        lock (Errors)
            Errors.Add(text);
    }

    /// <summary>Ends all scenes, and lets the background work that they have broken off come to its end.</summary>
    public static void EndRuntime()
    {
        Runtime.End();
        FrameLoop.FinishBackgroundWork();
    }

    /// <summary>Called before each test, and by whoever uses the tests' tools outside one.</summary>
    public static void Begin()
    {
        Clock = new FakeTimeProvider(new DateTimeOffset(UsualDate, TimeSpan.Zero));
        ResetStatics();
        lock (Errors)
            Errors.Clear();
    }

    public void OnTestStarting(IXunitTest test) => Begin();

    public void OnTestFinished(IXunitTest test)
    {
        TestFinished?.Invoke();
        EndRuntime();
    }

    /// <summary>Finds a class of the engine by its name, since most of the kept ones are not public.</summary>
    static Type EngineClass(string name) => typeof(Runtime).Assembly.GetType($"Engine.{name}", throwOnError: true)!;

    /// <summary>The assemblies of these names, leaving out those that the running suite lacks.</summary>
    internal static IEnumerable<Assembly> Assemblies(params string[] names) =>
        names
            .Where(static name => File.Exists(Path.Combine(AppContext.BaseDirectory, name + ".dll")))
            .Select(Assembly.Load);
}
