using System.Runtime.CompilerServices;

namespace Lumo;

/// <summary>Marks the place where the tutorial, which is still to come, will take over. The caller goes on.</summary>
public static class NotBuilt
{
    public static void Warn([CallerMemberName] string member = "", [CallerFilePath] string file = "") =>
        Log.Warning($"{Path.GetFileNameWithoutExtension(file)}.{member} is not built yet");

    /// <summary>The same for a routine: it ends at once.</summary>
    public static IEnumerator<Wait> Steps([CallerMemberName] string member = "", [CallerFilePath] string file = "")
    {
        Warn(member, file);
        yield break;
    }
}
