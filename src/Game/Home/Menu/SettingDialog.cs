namespace Lumo;

/// <summary>The volumes, which apply at once, and the two kinds of messages. All is stored when the dialog closes.</summary>
public sealed class SettingDialog : BaseDialog
{
    public const string PATH = "Screens/Setting/Dialogs/SettingDialog";

    /// <summary>Seconds between the sample sounds that tell how loud the effects are.</summary>
    const float SampleInterval = 0.15f;

    bool _enableDorvNotice;
    bool _isEnableDorvNoticeDirty;
    bool _enablePush;
    bool _isEnablePushDirty;
    double _nextSample;

    public Slider SliderBGM { get; set; } = null!;
    public Slider SliderSE { get; set; } = null!;
    public Label TextBGM { get; set; } = null!;
    public Label TextSE { get; set; } = null!;
    public ButtonController ButtonDorvNotice { get; set; } = null!;
    public ButtonController ButtonPush { get; set; } = null!;
    public Label TextVersion { get; set; } = null!;

    static AppData Settings => Common.Inst.AppData;

    public override void Open(DialogManager.DialogType buttonType, DialogParams param)
    {
        base.Open(buttonType, param);
        TextVersion.Text = $"Ver{App.Environment.AppVersion}";
        _enableDorvNotice = Common.Inst.Data.User.EnableDorvNotice;
        _enablePush = DorvPushApi.CreateApi().EnablePush;
        (SliderBGM.Value, SliderSE.Value) = (Settings.SoundBGM, Settings.SoundSE);
        SliderBGM.Changed.Add(OnChangeBGM);
        SliderSE.Changed.Add(OnChangeSE);
        UpdateItems();
    }

    public override IEnumerator<Wait> Close(DialogManager.CloseType closeType)
    {
        Common.Inst.SaveAppData();
        if (_isEnableDorvNoticeDirty)
            yield return ServerCall.Send(NetManager.Inst.Home.SetEnableDorvNotice(_enableDorvNotice));
        if (_isEnablePushDirty)
            DorvPushApi.CreateApi().SetPushEnable(_enablePush);
        yield return Start(base.Close(closeType));
    }

    public void OnChangeBGM(float volume)
    {
        Settings.SoundBGM = (int)volume;
        UpdateItems();
    }

    public void OnChangeSE(float volume)
    {
        Settings.SoundSE = (int)volume;
        UpdateItems();
        if (Time.RealNow < _nextSample)
            return;
        _nextSample = Time.RealNow + SampleInterval;
        SoundManager.Inst.PlaySE(AppDefine.SE.DICISION);
    }

    public void OnButtonDorvNotice()
    {
        (_enableDorvNotice, _isEnableDorvNoticeDirty) = (!_enableDorvNotice, true);
        UpdateItems();
    }

    public void OnButtonPush()
    {
        (_enablePush, _isEnablePushDirty) = (!_enablePush, true);
        UpdateItems();
    }

    /// <summary>Who closes the game from here has set the volumes all the same.</summary>
    protected override void OnQuit() => Common.Inst.SaveAppData();

    void UpdateItems()
    {
        SoundManager.Inst.UpdateVolume();
        (TextBGM.Text, TextSE.Text) = ($"{Settings.SoundBGM}", $"{Settings.SoundSE}");
        ButtonDorvNotice.SetSprite(_enableDorvNotice ? AppDefine.ButtonName.DorvOn : AppDefine.ButtonName.DorvOff);
        ButtonPush.SetSprite(_enablePush ? "ui_button_pushon" : "ui_button_pushoff");
    }
}
