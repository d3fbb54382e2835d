/*
 * Saves the play's settings under a named slot and loads them back, as pairs of setting name and
 * text. Both routines ask first and end without a change unless the answer is yes. Load writes
 * straight into the running play's settings and then refreshes the panel, so the panel's rows must
 * exist by then.
 */
using static Lumo.BaseDialog;
using static Lumo.DialogManager;

namespace Lumo;

// Three slots keep a set of settings each, also from one run to the next. No play loads one by itself.
public sealed partial class DebugPuzzleController
{
    const string SlotKeyPrefix = "PuzzleSettings.";

    public void OnSave1() => Start(Save("DATA1"));

    public void OnSave2() => Start(Save("DATA2"));

    public void OnSave3() => Start(Save("DATA3"));

    public void OnLoad1() => Start(Load("DATA1"));

    public void OnLoad2() => Start(Load("DATA2"));

    public void OnLoad3() => Start(Load("DATA3"));

    /// <summary>
    /// Returns the prompt so that a routine can wait for its answer; the closing messages are shown
    /// without waiting.
    /// </summary>
    static Prompt SlotDialog(DialogType buttons, string slot, string message) =>
        Prompt.Open(
            buttons,
            new(DialogSize.S)
            {
                Title = slot,
                Content = $"<size=40>{message}</size>",
                AdjustContent = true,
            }
        );

    static IEnumerator<Wait> Save(string slot)
    {
        var question = SlotDialog(DialogType.YES_NO, slot, "設定を保存しますか？");
        yield return question;
        if (!question.IsYes)
            yield break;
        // Names are stored with the texts, so Load doesn't depend on the order of the settings in
        // the panel.
        Prefs.Save(
            SlotKeyPrefix + slot,
            AllSettings.Select(static setting => (setting.Name, setting.Read(Play.Settings))).ToArray()
        );
        SlotDialog(DialogType.OK, slot, "設定を保存しました");
    }

    IEnumerator<Wait> Load(string slot)
    {
        var question = SlotDialog(DialogType.YES_NO, slot, "設定を読込みますか？");
        yield return question;
        if (!question.IsYes)
            yield break;
        if (Prefs.Load<(string Name, string Text)[]>(SlotKeyPrefix + slot) is not { } values)
        {
            SlotDialog(DialogType.OK, slot, "<color=#ff0000ff>設定の読込みに失敗しました</color>");
            yield break;
        }
        // A stored name that no setting bears is skipped, and a setting that the slot lacks keeps
        // its present value.
        foreach (var (name, text) in values)
            AllSettings.FirstOrDefault(setting => setting.Name == name)?.Write(Play.Settings, text);
        // Without this, OnClose would not apply the loaded values.
        _isUpdated = true;
        UpdateItems();
        SlotDialog(DialogType.OK, slot, "設定を反映しました");
    }
}
