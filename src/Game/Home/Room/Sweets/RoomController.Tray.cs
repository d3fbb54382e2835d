namespace Lumo;

public sealed partial class RoomController
{
    const string SweetsEntry = "Characters/Candy/UserSweets";

    /// <summary>Seconds from one plate's start to the next one's.</summary>
    const float TrayStagger = 0.06f;

    readonly List<CandyController> _sweetsEntries = [];
    bool _sweetsOpenning;
    Routine? _trayMoving;

    /// <summary>The plates of the sweets.</summary>
    public SceneObject CandySet { get; set; } = null!;

    /// <summary>The buttons that open the tray and explain it.</summary>
    public SceneObject CandyUI { get; set; } = null!;

    public bool IsCanGiveFriendCandy { get; private set; }

    public void OnTapSweets() => PlayOpenCloseSweetsAnimation(isForceClose: false);

    public void ShowSweetsHelpDialog() => new HomeDialog().Open(SweetsHelpDialog.PATH);

    /// <summary>Builds the tray anew, with a plate for each kind of sweets.</summary>
    public void InitSweetsData()
    {
        _sweetsEntries.ForEach(static entry => entry.Object.Destroy());
        _sweetsEntries.Clear();
        CandySet.Show();
        foreach (var (index, sweets) in Data.SweetsDataList.Index())
        {
            var entry = Template.Load(SweetsEntry)!.Create(CandySet).Add<CandyController>();
            entry.Object.Name = $"UserSweets{index + 1}";
            if (entry.Init(sweets, CandySet))
                _sweetsEntries.Add(entry);
            else
                entry.Object.Destroy();
        }
    }

    /// <summary>To be called after the player's sweets have changed.</summary>
    public partial void RefreshAllSweets()
    {
        foreach (var entry in _sweetsEntries)
        {
            if (Data.SweetsDataList.Find(sweets => sweets.ID == entry.ID) is { } sweets)
                entry.RefreshCandyData(sweets);
        }
    }

    public void SetAllSweetsColliderOff() => _sweetsEntries.ForEach(static entry => entry.SetColliderOff());

    /// <summary>Opens a closed tray and closes an open one.</summary>
    public Routine PlayOpenCloseSweetsAnimation(bool isForceClose)
    {
        Stop(_trayMoving);
        return _trayMoving = Start(MoveTray(isOpen: !isForceClose && !_sweetsOpenning && CandySet.IsShown));
    }

    /// <summary>An event's room has no tray: its guest eats only what the event's page gives it.</summary>
    void ShowTray(bool isShown) => CandySet.Active = CandyUI.Active = isShown && CurrentRoomMode != RoomMode.EVENT_ROOM;

    IEnumerator<Wait> MoveTray(bool isOpen)
    {
        _sweetsOpenning = isOpen;
        if (isOpen)
        {
            RefreshAllSweets();
            SoundManager.Inst.PlaySE(AppDefine.SE.RANKING_SLIDE);
        }
        foreach (var entry in _sweetsEntries.ToArray())
        {
            entry.OrNone()?.SetOpen(isOpen);
            yield return Wait.RealSeconds(TrayStagger);
        }
        CandyUI.Need<Animator>("Help").Set("isOpen", isOpen);
    }
}
