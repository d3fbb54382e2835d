using static Lumo.AppDefine;
using static Lumo.RoomController;

namespace Lumo;

// The way to the running event's page, and to the pages that explain it.
public sealed partial class FooterController
{
    const string NoEventNotice = EventPageDialog.DIALOGS_PATH + "EventNotOpenDialog";

    /// <summary>The page of the running event, or else a notice that there is none.</summary>
    /// <param name="deleteDialogID">
    /// The dialog that the page replaces; 0 for none. It stays open behind the notice, and closes with it.
    /// </param>
    public IEnumerator<Wait> OpenEventDialog(int deleteDialogID)
    {
        // The guard gives way to the dialog that opens, and ends with the routine as soon as that is there.
        using var busy = new Busy();
        DBResult? reply = null;
        yield return ServerCall.Send(NetManager.Inst.Event.GetEventData(result => reply = result));
        if (reply is null)
        {
            DialogManager.Inst.DeleteDialog(deleteDialogID);
            yield break;
        }
        var running = new EventData().SetData(reply);
        if (EventPageDialog.PageOf(running.EventType) is var (path, mode))
        {
            var closing = DialogManager.Inst.DeleteDialog(deleteDialogID);
            // The map opens while the list is still closing, which has given back what it borrowed by the next frame.
            yield return running.EventType == GameEventType.MAP ? Wait.Frame : closing;
            yield return Start(OpenEventPage(running, path, mode));
        }
        else
            TellOfNoEvent(deleteDialogID);
        yield return Wait.Frame;
    }

    /// <summary>The pages that explain an event. They end before the first one that can't be loaded.</summary>
    public IEnumerator<Wait> OpenEventInfoDialog(EventData eventData)
    {
        using var busy = new Busy();
        var package = new EventPackage(eventData.EventID);
        string[] pages =
        [
            .. Enumerable.Range(1, eventData.HowToPlayInfoNum).Select(page => $"Event{package.ID}Info{page:D4}"),
        ];
        yield return Start(package.Load(pages));
        new HomeDialog { Center = FooterEntry.Back }.Open<HowToPlayDialog>(HowToPlayDialog.PATH, dialog =>
        {
            foreach (var page in pages.Select(name => package.Create(name)).TakeWhile(static page => page is not null))
                dialog.AddContent(page!);
        });
        yield return Wait.Frame;
    }

    /// <summary>The mode stays, since the room or the list is still what the player sees.</summary>
    static void TellOfNoEvent(int listBehind)
    {
        Home.RankingController.Hide();
        var notice = new HomeDialog
        {
            OnClosing = () =>
            {
                DialogManager.Inst.DeleteDialog(listBehind);
                Home.RankingController.Show();
            },
        };
        notice.Open(NoEventNotice);
    }

    IEnumerator<Wait> OpenEventPage(EventData running, string path, DisplayMode mode)
    {
        var page = InPlaceOfRoom(mode);
        page.Center = FooterEntry.Back;
        page.Left = new(ButtonName.SideMission, () => Start(GoOnToMissions(page)));
        page.Right = new(ButtonName.SideHowToPlay, () => Start(OpenEventInfoDialog(running)));
        if (running.DataByType is EventDataGrow grow)
        {
            yield return Home.Start(Home.InitEventRoom(grow.GrowCharacterID, grow.AryFurnitureIDList));
            page.OnClosing += ReturnToOwnRoom;
        }
        // At once, or the footer would have the room's buttons for a frame between the missions and the map.
        page.OpenAtOnce<EventPageDialog>(Template.Load(path)!, dialog => dialog.Start(dialog.SetEventData(running)));
    }

    IEnumerator<Wait> GoOnToMissions(HomeDialog page)
    {
        yield return page.Close();
        yield return Start(OpenMissionDialog());
    }

    static void ReturnToOwnRoom()
    {
        CharacterResourceManager.Inst.SaveResource();
        Home.Start(Home.InitRoom(RoomMode.SELF_ROOM, roomData: null));
    }
}
