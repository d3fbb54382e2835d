using System.Runtime.CompilerServices;

namespace Engine.Tests;

/// <summary>The tests' own program, started with "--count-up FOLDER", saves numbers there until it is killed.</summary>
static class CountingProcess
{
    public const string Option = "--count-up";

    [ModuleInitializer]
    internal static void CountIfAsked()
    {
        if (Environment.GetCommandLineArgs() is not [_, Option, var folder])
            return;
        Folders.Open("game", folder);
        for (var count = 0; ; count++)
        {
            Preferences.Set("count", count.ToString());
            Preferences.Save();
            Console.WriteLine($"{count}.");
        }
    }
}
