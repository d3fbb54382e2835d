namespace Lumo;

public sealed partial class RoomController
{
    readonly List<SceneObject> _mysterygiftList = [];

    /// <summary>While friends' gifts lie in the room, touches reach nothing else.</summary>
    bool TouchProhibitedByGift => _mysterygiftList.Count > 0;

    public Routine CheckEggGift(bool isTutorialGift) => Start(NotBuilt.Steps());

    public Routine OpenEggGiftDialog() => Start(NotBuilt.Steps());

    public Routine OpenFriendInfoDialog() => Start(NotBuilt.Steps());

    public Routine ReleaseActionNotification() => Start(NotBuilt.Steps());

    bool OnMysteryGiftClicked(MultiTouchController.TouchInfo info, Touch touch) => true;
}
