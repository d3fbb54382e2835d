using System.Security.Cryptography;
using System.Text;

namespace Game.Tests;

/// <summary>
/// Saves a picture of each screen and dialog that a test reaches, once it has settled. A screen is known by its scene,
/// words and buttons, so one that many tests reach is saved once.
/// </summary>
sealed class ScreenPictures : IDisposable
{
    /// <summary>The environment variable that names the folder.</summary>
    public const string FolderVariable = "MUNYORA_PICTURES";

    /// <summary>A screen has settled when nothing has come or gone for so long: more than any dialog takes to open.</summary>
    const int FramesToSettle = 50;

    readonly string _folder;
    readonly GameWindow _window;
    string _name = "";
    int _changedAt;

    ScreenPictures(string folder)
    {
        _folder = Directory.CreateDirectory(folder).FullName;
        if (VirtualScreen.IsNeeded)
            VirtualScreen.Start();
        _window = new GameWindow("tests");
        Raylib_cs.Raylib.SetWindowSize((int)Screen.Width, (int)Screen.Height);
        Raylib_cs.Raylib.PollInputEvents();
        Raylib_cs.Raylib.SwapScreenBuffer();
        IsPainting = false;
    }

    /// <summary>Whether the screen had not settled yet at the last look.</summary>
    public bool IsWaiting { get; private set; }

    /// <summary>Whether the run was asked for pictures.</summary>
    public static bool AreWanted => Folder.Length > 0;

    static string Folder => System.Environment.GetEnvironmentVariable(FolderVariable) ?? "";

    /// <summary>Opens a window if the run was asked for pictures.</summary>
    public static ScreenPictures? OpenIfWanted() => AreWanted ? new(Folder) : null;

    public void Look(List<SceneObject> shown)
    {
        var dialog = shown.FindLast(static thing => thing.Get<BaseDialog>() is not null)?.Get<BaseDialog>();
        IsWaiting = false;
        if (dialog is null && Scenes.Active.Name == AppDefine.SceneName.Empty)
            return;
        var name = NameOf(shown, dialog);
        if (name != _name || Time.FrameCount < _changedAt)
            (_name, _changedAt) = (name, Time.FrameCount);
        IsWaiting = Time.FrameCount - _changedAt < FramesToSettle;
        if (!IsWaiting && Claim(Path.Combine(_folder, name + ".png")) is { } file)
        {
            _window.SaveStill(file);
            Log.Info($"picture {name}");
        }
    }

    public void Dispose()
    {
        _window.Dispose();
        IsPainting = true;
    }

    /// <summary>Scene, frontmost dialog, and a hash of the rest. Digits and dots are left out, since they tick.</summary>
    static string NameOf(List<SceneObject> shown, BaseDialog? dialog)
    {
        var buttons = shown.Where(static thing => thing.Get<Button>() is not null).Select(static thing => thing.Name);
        var words = ShownTexts.Select(static text => string.Concat(text.Where(char.IsLetter)));
        var hash = SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('|', buttons.Concat(words).Order())));
        return $"{Scenes.Active.Name}-{dialog?.GetType().Name ?? "Screen"}-{Convert.ToHexStringLower(hash, 0, 3)}";
    }

    /// <summary>Makes the file, unless this or another process has.</summary>
    static string? Claim(string file)
    {
        try
        {
            File.Open(file, FileMode.CreateNew).Dispose();
            return file;
        }
        catch (IOException) when (File.Exists(file))
        {
            return null;
        }
    }
}
