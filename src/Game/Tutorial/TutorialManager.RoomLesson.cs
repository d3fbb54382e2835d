namespace Lumo;

// The lesson on the room's editor, when the player's level has opened it.
public sealed partial class TutorialManager
{
    /// <summary>Seconds for which the player sees the new piece in the room.</summary>
    const float FurnitureJoySeconds = 2;

    public bool IsRoomTutorialPlaying { get; private set; }

    static RoomSelectDialog? Editor => Scenes.Get<RoomSelectDialog>();

    public IEnumerator<Wait> OpenRoomTutorialDialog()
    {
        // The editor's answers, for which the hints wait, come only at this step.
        if (Data.User.TutorialStep != TUTORIAL_STEP_FIRST_END)
            yield break;
        IsRoomTutorialPlaying = true;
        try
        {
            yield return Start(TeachRoom());
        }
        finally
        {
            IsRoomTutorialPlaying = false;
        }
    }

    IEnumerator<Wait> TeachRoom()
    {
        // Between two popups a quick tap may ask for another screen, which no hint would let the player close. It opens up to
        // three frames after the server's reply.
        yield return Wait.While(static () => NetManager.Inst.IsLoading);
        using (new Busy(isSilent: true))
        {
            for (var frame = 0; frame < 3; frame++)
                yield return Wait.Frame;
            yield return DialogManager.Inst.DeleteDialogAll();
        }
        Home.ChangeDisplayMode(AppDefine.DisplayMode.TUTORIAL_ROOM);
        yield return Start(
            GuideDialog.ShowButton("Tutorial0130Dialog", static () => Home.HeaderController.ButtonMenu.Object)
        );
        Home.HeaderController.SetTutorialDisplayMode(on: true);
        yield return Start(GuideTo(Deed.OpenRoom, "Tutorial0131Dialog", FindMenuEntry));
        yield return Start(GuideTo(Deed.TapCarpet, "Tutorial0132Dialog", FindCarpet));
        yield return Start(GuideTo(Deed.TapCarpetIcon, "Tutorial0133Dialog", FindOtherCarpet));
        yield return Start(
            GuideDialog.Show(
                "Tutorial0134Dialog",
                FindCarpet,
                static () => true,
                static () => Wait.Seconds(FurnitureJoySeconds)
            )
        );
        yield return Start(GuideDialog.ShowButton("Tutorial0135Dialog", static () => Footer.ButtonCenter.Object));
        yield return Start(GuideDialog.ShowButton("Tutorial0136Dialog", static () => Footer.ButtonCenter.Object));
        yield return Wait.While(static () => Editor is not null);
        yield return Start(ShowPage("tutorial_0130", "tutorial_0130"));
    }

    static SceneObject? FindMenuEntry() => Scenes.Get<MenuDialog>()?.Object.Need("ButtonRoom");

    static SceneObject? FindCarpet() => Editor is null ? null : Home.FurnitureManager[FurnitureSlot.Carpet];

    /// <summary>The entry of a carpet that doesn't lie in the room yet, if the player has one.</summary>
    static SceneObject? FindOtherCarpet()
    {
        var carpets = Data.UserFurnitureDataList.FindAll(static piece => piece.PositionID == (int)FurnitureSlot.Carpet);
        var inRoom = Data.GetUserFurniturePositionData(Data.User.RoomID)?.FurnitureID[(int)FurnitureSlot.Carpet];
        var other = carpets.Find(piece => piece.FurnitureID != inRoom) ?? carpets.FirstOrDefault();
        return Editor?.Object.Find($"Button{other?.FurnitureID}");
    }
}
