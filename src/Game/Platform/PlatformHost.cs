using Plexon;

namespace Lumo;

/// <summary>Runs the platform's services of this machine as long as the app lives, and lets them reach the player.</summary>
public sealed class PlatformHost : Component, IPlayer
{
    LocalPlatform? _platform;

    /// <summary>Where the platform keeps its things. Whoever starts the game sets it; without it there is no platform.</summary>
    public static PlatformSettings? Settings { get; set; }

    public string LastUser => Common.Inst.AppData.MID;

    /// <summary>Asks with a dialog. One that goes with its scene counts as a no.</summary>
    public void Ask(string title, string text, Action<bool> answer) => Start(AskPlayer(title, text, answer));

    public void ShowBoard(string title, string html) => BoardDialog.Create(title, html);

    protected override void OnCreate()
    {
        PlatformApis.Reset();
        AuthErrorDialog.Reset();
        PlexonLog.Write = Log.Warning;
        PlexonLog.Report = static error =>
        {
            Log.Info(error.Message);
            Log.Exception(error);
        };
        if (Settings is not null)
            _platform = new LocalPlatform(Settings with { RunInBackground = Background.Run }, this);
    }

    protected override void OnUpdate() => _platform?.Update();

    protected override void OnDestroy()
    {
        PlatformApis.Reset();
        _platform?.Dispose();
    }

    static IEnumerator<Wait> AskPlayer(string title, string text, Action<bool> answer)
    {
        var param = new BaseDialog.DialogParams(BaseDialog.DialogSize.S)
        {
            Title = title,
            Content = text,
            FontSize = 32,
            AdjustContent = true,
        };
        var question = Prompt.Open(DialogManager.DialogType.YES_NO, param);
        yield return question;
        answer(question.IsYes);
    }
}
