using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The environment variables as Linux's native libraries see them; .NET keeps a copy of its own.</summary>
static class NativeEnvironment
{
    [DllImport("libc", EntryPoint = "setenv")]
    public static extern int Set(string name, string value, bool overwrite);
}
