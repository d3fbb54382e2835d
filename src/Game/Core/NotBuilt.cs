using System.Runtime.CompilerServices;

namespace Lumo;

/// <summary>Marks the place where a feature that is still to come will take over. The caller goes on.</summary>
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

    /// <summary>The same for what the player has asked for: no button may stay without an answer.</summary>
    public static Prompt Tell([CallerMemberName] string member = "", [CallerFilePath] string file = "")
    {
        Warn(member, file);
        return OpenNotice();
    }

    /// <summary>Guards the way into a screen whose template is still to come.</summary>
    public static bool Lacks(string template, bool tellsPlayer = false) =>
        Report(Template.Load(template) is null, template, tellsPlayer);

    /// <summary>The same for a screen that will lie in a package.</summary>
    public static bool LacksPackage(string package, bool tellsPlayer = false) =>
        Report(!AssetBundleManager.Instance.Knows(package), package, tellsPlayer);

    static bool Report(bool isMissing, string name, bool tellsPlayer)
    {
        if (!isMissing)
            return false;
        Log.Warning($"{name} is not built yet");
        if (tellsPlayer)
            OpenNotice();
        return true;
    }

    static Prompt OpenNotice() =>
        Prompt.Open(DialogManager.DialogType.OK, new(BaseDialog.DialogSize.AUTO), "Dialogs/ComingSoonDialog");
}
