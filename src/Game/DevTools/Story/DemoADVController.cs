using System.Text;
using Tamrin.Ralto.Tessel;

namespace Lumo;

/// <summary>
/// Fetches a story from the script server and has it played. To stories the reader's name is "$_APP.NAME", which they may
/// change, and their event "cheer" brings confetti.
/// </summary>
public sealed class DemoADVController : Component, IScriptAppVariableConnector
{
    const string NameKey = "NAME";
    const string LocalPath = "/demo/adv/";

    string _playerName = "主人公";
    bool _isLoading;

    public ScriptEngineCore Engine { get; set; } = null!;

    /// <summary>Has the fields and the button, and closes once a story is there.</summary>
    public ScriptDialogController Dialog { get; set; } = null!;

    public TextField InputScriptFolder { get; set; } = null!;

    public TextField InputScriptName { get; set; } = null!;

    /// <summary>Says what has become of the story that was asked for.</summary>
    public Label Notice { get; set; } = null!;

    public SceneObject Cheer { get; set; } = null!;

    /// <summary>What hangs on the curtain while no story is open.</summary>
    public SceneObject Cover { get; set; } = null!;

    /// <summary>The world's own server sends stories, unless a setting names another.</summary>
    static string ServerUrl =>
        SharedSettings.Current.ScriptServer is { Length: > 0 } other
            ? other
            : new Uri(new Uri(App.Environment.RootURL), LocalPath).AbsoluteUri;

    public IScriptVariable? OnGetVariable(string key) => key == NameKey ? new ScriptVariableString(_playerName) : null;

    public bool OnSetVariable(string key, IScriptVariable value)
    {
        if (key != NameKey)
            return false;
        _playerName = value.StringValue;
        LogUtil.AutoSnapLog(_playerName);
        return true;
    }

    /// <summary>Begins the story that the fields name, also in the middle of another one.</summary>
    public void OnButtonReload()
    {
        if (!_isLoading)
            Start(ReloadScript($"{ServerUrl}/{InputScriptFolder.Text}/{InputScriptName.Text}"));
    }

    protected override void OnStart()
    {
        Engine.SetAppVariableConnector(this);
        var sounds = Object.Need<ScriptResourceManager>();
        sounds.AudioBGM.ReaderVolume = SoundManager.MusicVolume;
        sounds.AudioSE.ReaderVolume = SoundManager.EffectVolume;
    }

    protected override void OnLateUpdate() => Cover.Active = !Engine.IsInited;

    IEnumerator<Wait> ReloadScript(string address)
    {
        try
        {
            _isLoading = true;
            Engine.Close();
            Engine.IsPause = true;
            Notice.Text = "おはなしを とりに いっているよ";
            using var download = new Download(address);
            yield return download;
            Notice.Text = download.Error is { } error
                ? Refuse($"nothing came from {address}: {error}", "おはなしが とどかなかったよ")
                : Open(Encoding.UTF8.GetString(download.Bytes));
        }
        finally
        {
            _isLoading = false;
        }
    }

    /// <summary>Begins the story. What it gives back is for the reader.</summary>
    string Open(string script)
    {
        try
        {
            // It would come again with the stage.
            Cheer.Hide();
            Engine.SetEventCallBack("cheer", (_, _) => ShowCheer());
            Engine.Open(script);
            Dialog.Close();
            return "";
        }
        catch (Exception exception) when (exception is ScriptEngineException or KeyNotFoundException)
        {
            Engine.Close();
            return Refuse(exception.Message, "これは おはなしじゃ ないみたい");
        }
    }

    static string Refuse(string reason, string notice)
    {
        Log.Error($"the story can't begin: {reason}");
        return notice;
    }

    void ShowCheer()
    {
        Cheer.Hide();
        Cheer.Show();
    }
}
