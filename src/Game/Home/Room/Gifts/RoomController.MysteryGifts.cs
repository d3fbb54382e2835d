using System.Numerics;

namespace Lumo;

public sealed partial class RoomController
{
    const string ParcelTemplate = "Screens/Home/MysteryGift/MysteryGift";
    const float ParcelPitch = -20;

    /// <summary>Where parcels lie. Two of them take the last two places, which are symmetrical.</summary>
    static readonly Vector3[] ParcelPlaces =
    [
        new(0, 0.05f, -43),
        new(0.6f, 0.05f, -43),
        new(-0.6f, 0.05f, -43),
        new(-0.3f, 0.18f, -42.19f),
        new(0.3f, 0.18f, -42.19f),
        new(0.3f, 0.05f, -43),
        new(-0.3f, 0.05f, -43),
    ];

    readonly List<SceneObject> _mysterygiftList = [];
    Routine? _openingGifts;

    /// <summary>While friends' gifts lie in the room, touches reach nothing else.</summary>
    bool TouchProhibitedByGift => _mysterygiftList.Count > 0;

    void CheckMysteryGift()
    {
        if (Data.User.IsPastIntro && Data.MysteryGiftNum > 0)
            ShowMysteryGifts(Data.MysteryGiftNum);
    }

    /// <summary>Gifts beyond the places are not seen, but opened with the others.</summary>
    void ShowMysteryGifts(int num)
    {
        foreach (var place in num == 2 ? ParcelPlaces.TakeLast(2) : ParcelPlaces.Take(num))
        {
            var parcel = Template.Load(ParcelTemplate)!.Create(Object);
            parcel.Name = "MysteryGift";
            parcel.SetLayer(Layer.Room);
            parcel.Place.Position = place;
            parcel.Place.LocalAngles = new Vector3(ParcelPitch, 0, 0);
            parcel.Need<Animator>().Play("Wait", from: Luck.Decoration.NextSingle());
            parcel.Need("Hint").Active = _mysterygiftList.Count == 0;
            _mysterygiftList.Add(parcel);
        }
    }

    bool OnMysteryGiftClicked(MultiTouchController.TouchInfo info, Touch touch)
    {
        if (_openingGifts is not { HasEnded: false })
            _openingGifts = Start(OpenMysteryGifts());
        return true;
    }

    /// <summary>If the server refuses, the parcels lie there again, and another tap tries again.</summary>
    IEnumerator<Wait> OpenMysteryGifts()
    {
        UnwrapParcels();
        DBResult? result = null;
        var call = ServerCall.Send(NetManager.Inst.Room.OpenMysteryGiftList(reply => result = reply));
        yield return call;
        if (result is null)
        {
            if (!call.Failed)
                Log.Error("Get MysteryGif Failed!");
            RemoveMysteryGifts();
            CheckMysteryGift();
            yield break;
        }
        Data.MysteryGiftNum = 0;
        Home.HeaderController.Refresh();
        var record = new MysteryGiftRecordData().SetData(result);
        yield return new HomeDialog { Mode = AppDefine.DisplayMode.GIFTS }.Open<OpenMysteryGiftDialog>(
            OpenMysteryGiftDialog.PATH,
            dialog => dialog.LoadRecordInfo(record, HeartRestsOf(result)),
            "ギフトが とどいたよ",
            DialogManager.DialogType.OK
        );
        RemoveMysteryGifts();
    }

    void UnwrapParcels()
    {
        SoundManager.Inst.PlaySE(AppDefine.SE.GIFT_OPEN, SoundManager.SEType.BombExplode);
        foreach (var parcel in _mysterygiftList)
        {
            parcel.Need<BoxCollider>().Enabled = false;
            parcel.Need<Animator>().Play("Burst");
            parcel.Need("Hint").Hide();
        }
        _mysterygiftList.FirstOrDefault()?.Need("Burst").Show();
    }

    static Dictionary<int, int> HeartRestsOf(DBResult result)
    {
        Dictionary<int, int> seconds = [];
        foreach (var sender in result.GetRows("SENDERS_HEART_DATA"))
            seconds.TryAdd(sender.GetValue("USER_ID", 0), sender.GetValue("PRESENT_REST_SECONDS", 0));
        return seconds;
    }

    void RemoveMysteryGifts()
    {
        _mysterygiftList.ForEach(static parcel => parcel.Destroy());
        _mysterygiftList.Clear();
    }
}
