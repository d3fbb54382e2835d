using System.Reflection;

namespace Plexon.Local;

/// <summary>Offers the local services under the names that a native library exports.</summary>
static class LocalLibrary
{
    public static Func<string, nint> Open(string module)
    {
        var answers = typeof(LocalLibrary).Assembly.GetType($"{typeof(LocalLibrary).Namespace}.{module}Answers")!;
        return name =>
            answers.GetMethod(name, BindingFlags.NonPublic | BindingFlags.Static)?.MethodHandle.GetFunctionPointer()
            ?? 0;
    }
}
