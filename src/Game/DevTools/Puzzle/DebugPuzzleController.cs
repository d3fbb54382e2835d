/*
 * Builds rows from the Sections table at the first opening and ties each control to one setting of
 * the running play. Edits go into Play.Settings at once, as text, and the two dictionaries lead
 * from a setting's name back to its control. Changes raise _isUpdated, by which OnClose decides
 * whether to apply the settings. UpdateItems looks up controls that AddLines creates, so OnOpen
 * has to come first.
 */
namespace Lumo;

/// <summary>
/// The developers' panel over a play, with all its settings. The play stands still while it is open. Closing it after a
/// change puts the settings into effect, which also starts score, coins and clock anew.
/// </summary>
public sealed partial class DebugPuzzleController : Component
{
    /// <summary>With fewer seconds on the clock the play is as good as over, and the panel stays shut.</summary>
    const float MinTimeLeft = 0.5f;

    /// <summary>
    /// Holds editable fields under Name and the server's fields under ServerName, so the two kinds
    /// of name must not collide.
    /// </summary>
    readonly Dictionary<string, TextField> _inputFieldDict = [];
    readonly Dictionary<string, Toggle> _toggleDict = [];
    bool _isUpdated;

    public SceneObject Lines { get; set; } = null!;
    public Template Heading { get; set; } = null!;
    public Template NumberRow { get; set; } = null!;
    public Template SwitchRow { get; set; } = null!;

    static PuzzleManager Play => PuzzleManager.Inst!;
    static IEnumerable<DebugSetting> AllSettings => Sections.SelectMany(static section => section.Settings);

    public void OnOpen()
    {
        if (Play.GameTime.Value <= MinTimeLeft)
            return;
        Time.Scale = 0;
        // An empty dictionary means that no rows exist yet. Later openings reuse them; a second
        // AddLines would double the panel.
        if (_toggleDict.Count == 0)
            AddLines();
        Object.Need<Animator>().SetTrigger("open");
        UpdateItems();
        // Cleared after UpdateItems, so that nothing set off by filling the controls counts as a
        // change.
        _isUpdated = false;
    }

    public void OnClose()
    {
        Time.Scale = 1;
        Object.Need<Animator>().SetTrigger("close");
        if (_isUpdated)
            Play.Settings.Apply(isBackup: true);
        _isUpdated = false;
    }

    public void OnButtonReset()
    {
        _isUpdated = true;
        // Copies the defaults into the play's own settings object, so references to it stay good.
        new PuzzleSettings().CopyTo(Play.Settings);
        UpdateItems();
    }

    public void OnButtonClearPiece()
    {
        _isUpdated = true;
        Play.ClearPiece(ignoreBomb: true);
    }

    void AddLines()
    {
        foreach (var (heading, settings) in Sections)
        {
            Heading.Create(Lines).Need<Label>().Text = heading;
            // The server's values head their section as locked rows, for comparison only.
            foreach (var setting in settings.Where(static setting => setting.HasServerValue))
                AddLine(NumberRow, setting.ServerName, _inputFieldDict).Interactable = false;
            foreach (var setting in settings)
            {
                if (setting.IsSwitch)
                    AddLine(SwitchRow, setting.Name, _toggleDict).Changed.Add(isOn => OnSwitch(setting, isOn));
                else
                    AddLine(NumberRow, setting.Name, _inputFieldDict).Finished.Add(text => OnEdit(setting, text));
            }
        }
    }

    T AddLine<T>(Template template, string name, Dictionary<string, T> controls)
        where T : Control
    {
        var line = template.Create(Lines);
        line.Name = line.Need<Label>("Name").Text = name;
        // Files the control under its name, where UpdateItems and the handlers find it.
        return controls[name] = line.GetInChildren<T>()!;
    }

    void UpdateItems()
    {
        foreach (var setting in AllSettings)
        {
            var text = setting.Read(Play.Settings);
            // Switches travel as text too: only "True" turns one on, the same text that OnSwitch
            // writes.
            if (setting.IsSwitch)
                _toggleDict[setting.Name].IsOn = text == bool.TrueString;
            else
                _inputFieldDict[setting.Name].Text = text;
            if (setting.HasServerValue)
                _inputFieldDict[setting.ServerName].Text = setting.ReadServerValue(Play.DataAdapter.StartData.Puzzle);
        }
        UpdateUsable();
    }

    /// <summary>Puts the controls out of use that a switch makes pointless.</summary>
    void UpdateUsable()
    {
        _toggleDict[nameof(PuzzleSettings.IsScoreLogToFile)].Interactable = Play.Settings.IsScoreLog;
        foreach (var setting in AllSettings.Where(static setting => setting.HasServerValue))
            _inputFieldDict[setting.Name].Interactable = !Play.Settings.IsServerScoreMode;
    }

    void OnEdit(DebugSetting setting, string text)
    {
        _isUpdated = true;
        setting.Write(Play.Settings, text);
        // Reads the setting back, so the field shows the value that was kept and not what was
        // typed.
        _inputFieldDict[setting.Name].Text = setting.Read(Play.Settings);
    }

    void OnSwitch(DebugSetting setting, bool isOn)
    {
        _isUpdated = true;
        setting.Write(Play.Settings, isOn.ToString());
        // The two fever switches exclude each other. Only turning one on touches the other, so
        // both may be off, and a call that comes back with isOn false goes no further round.
        if (isOn && setting.Name == nameof(PuzzleSettings.IsFeverAlways))
            _toggleDict[nameof(PuzzleSettings.IsFeverIgnore)].IsOn = false;
        if (isOn && setting.Name == nameof(PuzzleSettings.IsFeverIgnore))
            _toggleDict[nameof(PuzzleSettings.IsFeverAlways)].IsOn = false;
        // Comes last, because it reads the settings just written.
        UpdateUsable();
    }
}
