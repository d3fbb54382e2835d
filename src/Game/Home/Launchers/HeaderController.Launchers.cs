using static Lumo.AppDefine;
using static Lumo.DialogManager;

namespace Lumo;

public sealed partial class HeaderController
{
    static ShopManager Shops => ShopManager.Inst!;

    public void OnShopFirstButton()
    {
        Log.Info("オパール購入ダイアログ");
        Shops.OpenShopFirstDialog();
    }

    public void OnShopSecondButton()
    {
        Log.Info("コイン購入ダイアログ");
        Shops.OpenShopSecondDialog();
    }

    public void OnShopAPButton()
    {
        Log.Info("ハート購入ダイアログ");
        Shops.OpenShopAPDialog();
    }

    public void OnMenuButton()
    {
        Log.Info("メニューダイアログ");
        Start(OpenMenuDialog());
    }

    public void OnMailButton()
    {
        Log.Info("メールボックスダイアログ");
        Start(OpenMailBoxDialog());
    }

    /// <summary>The menu stays open below what its entries open, except for the room's editor.</summary>
    public IEnumerator<Wait> OpenMenuDialog()
    {
        var menu = new HomeDialog { Mode = Home.TutorialManager.IsRoomTutorialPlaying ? null : DisplayMode.MENU };
        menu.OnAnswer = entry =>
        {
            if (entry == InputType.MENU_ROOM)
                menu.Close();
            else
                OpenEntry(entry);
        };
        yield return menu.Open(MenuDialog.PATH, "メニュー");
        if (menu.Answer == InputType.MENU_ROOM)
            Home.FooterController.OnFurnitureButton();
    }

    public IEnumerator<Wait> OpenMailBoxDialog()
    {
        List<PresentData> presents = [];
        var call = ServerCall.Send(NetManager.Inst.Present.GetPresentData(presents));
        yield return call;
        if (call.Failed)
            yield break;
        var box = new HomeDialog { Mode = DisplayMode.MAILBOX };
        yield return box.Open<PresentDialog>(PresentDialog.PATH, dialog => dialog.InitButtons(presents));
    }

    public static Routine OpenInGameNoticeDialog(string category) => IGNDialog.Show(category, offersDayOff: false);

    public Routine OpenMysteryGiftRecord() => new HomeDialog().Open(MysteryGiftRecordDialog.PATH);

    public Routine OpenUserProfileDialog() => new HomeDialog().Open(PlayerRecordDialog.PATH);

    public Routine OpenSettingDialog() =>
        new HomeDialog { Mode = DisplayMode.MENU }.Open(SettingDialog.PATH, "せってい");

    void OpenEntry(InputType entry)
    {
        Action? open = entry switch
        {
            InputType.MENU_NOTICE => () => OpenInGameNoticeDialog(IGNDialog.All),
            InputType.MENU_GIFT => () => OpenMysteryGiftRecord(),
            InputType.MENU_HOW_TO_PLAY => () => Home.Start(Home.OpenTutorialDialog(howToPlayStep: 0)),
            InputType.MENU_PURCHASE_INFO => Shops.OpenPurchaseInformationDialog,
            InputType.MENU_HELP => DorvNoticeApi.CreateApi().ShowHelpBoard,
            InputType.MENU_USER_PROFILE => () => OpenUserProfileDialog(),
            InputType.MENU_SETTING => () => OpenSettingDialog(),
            _ => null,
        };
        open?.Invoke();
    }
}
