namespace Lumo;

/// <summary>The commands of the present box. The box itself books what a receipt has changed.</summary>
public sealed class PresentControllerAccessor() : ControllerAccessor("Present")
{
    /// <summary>Adds the waiting presents to a list, and shows their number on the header's badge.</summary>
    public int GetPresentData(List<PresentData> presentDataList)
    {
        return Send("index", [], Take, static result =>
        {
            if (result is null)
                Log.Warning("Error GetPresentData");
        });

        void Take(DBResult result)
        {
            presentDataList.AddRange(WaitingIn(result));
            Data.User.MailNum = result.GetValue("PRESENT_NUM", Data.User.MailNum);
            HomeManager.Inst?.HeaderController.UpdateMailNum();
        }
    }

    /// <param name="callback">Gets the presents that still wait, the one that was received, and what it has changed.</param>
    public int Receive(int manageID, Action<List<PresentData>, PresentData, PresentReceiveUpdateData> callback)
    {
        return Send("receive", new() { ["MANAGE_ID"] = manageID }, Take, callback: null);

        void Take(DBResult result)
        {
            var received = new PresentData().SetData(result.GetMap("RECEIVE_PRESENT_DATA"));
            received.Name = result.GetValue("RECEIVE_NAME", "");
            Data.UserBingoData.BingoNetResultHandler(result, forceOpen: false);
            callback(WaitingIn(result), received, new PresentReceiveUpdateData().SetData(result));
        }
    }

    /// <param name="callback">Gets the presents that still wait, and what the others have changed.</param>
    public int ReceiveAll(Action<List<PresentData>, PresentReceiveUpdateData> callback)
    {
        return Send("receiveAll", [], Take, callback: null);

        void Take(DBResult result)
        {
            Data.UserBingoData.BingoNetResultHandler(result, forceOpen: false);
            callback(WaitingIn(result), new PresentReceiveUpdateData().SetData(result));
        }
    }

    static List<PresentData> WaitingIn(DBResult result) => result.GetRecords<PresentData>("PRESENT_DATA");
}

public static partial class Accessors
{
    extension(NetManager net)
    {
        public PresentControllerAccessor Present => net.GetAccessor<PresentControllerAccessor>();
    }
}
