using static Lumo.AppDefine;
using static Lumo.BattleMatchingDialog;

namespace Lumo;

/// <summary>The choice of a rival: anybody, a friend, or a friend who has sent a challenge.</summary>
public sealed class BattleSetupDialog : BaseDialog
{
    public const string PATH = "Dialogs/BattleSetupDialog";

    const int TAB_INDEX_GLOBAL = 0;
    const int TAB_INDEX_FRIEND = 1;
    const int TAB_INDEX_REQUEST = 2;
    const int RowHeight = 160;

    CachedVerticalList _verticalList = null!;
    MultiPlayFriendData _multiPlayFriendData = new();
    ListType _listType;
    int _selectedIndex = -1;

    public enum ListType
    {
        NONE = 0,
        FRIEND = 1,
        REQUEST = 2,
    }

    public UITab Tab { get; set; } = null!;
    public ScrollView ScrollView { get; set; } = null!;
    public Template RowTemplate { get; set; } = null!;

    /// <summary>The badge on the tab of the challenges, and its number.</summary>
    public SceneObject RequestNode { get; set; } = null!;
    public Label TextRequestNum { get; set; } = null!;

    /// <summary>Stands in the tab of the challenges while there are none.</summary>
    public SceneObject NoRequests { get; set; } = null!;

    /// <summary>A rival has been found, and the battle can begin.</summary>
    public Listeners OnStartBattle { get; } = new();

    public FriendData? SelectedFriendData => Listed.ElementAtOrDefault(_selectedIndex);

    static List<FriendData> Friends => Common.Inst.Data.FriendDataList;

    List<FriendData> Listed => _listType == ListType.REQUEST ? _multiPlayFriendData.RequestList : Friends;

    /// <param name="defaultOpponentMID">For a rematch: the player is asked at once whether to challenge this friend.</param>
    public void Setup(MultiPlayFriendData multiPlayFriendData, string defaultOpponentMID)
    {
        _multiPlayFriendData = multiPlayFriendData;
        RefreshRequestList();
        var rematch = Friends.FindIndex(friend => friend.MID == defaultOpponentMID);
        Tab.ChangeTabIndex(
            defaultOpponentMID != "" ? (rematch < 0 ? TAB_INDEX_GLOBAL : TAB_INDEX_FRIEND)
            : multiPlayFriendData.RequestList.Count > 0 ? TAB_INDEX_REQUEST
            : TAB_INDEX_FRIEND
        );
        if (rematch >= 0)
            Start(OfferRematch(rematch));
    }

    public void OnButtonMatchingStart() => Start(BattleMatching(BattleMatchingType.GLOBAL, friend: null));

    protected override void OnCreate()
    {
        base.OnCreate();
        _verticalList = ScrollView.Object.Need<CachedVerticalList>();
        _verticalList.Init(RowTemplate, RowHeight);
        _verticalList.OnSetItem.Add(item => SetItem(item.Row.Need<BattleUserInfo>(), item.Index));
        Tab.OnChangeTab.Add(index =>
        {
            ScrollView.Object.Parent!.Active = index != TAB_INDEX_GLOBAL;
            if (index != TAB_INDEX_GLOBAL)
                SwitchList(index == TAB_INDEX_FRIEND ? ListType.FRIEND : ListType.REQUEST);
        });
    }

    void SwitchList(ListType type)
    {
        if (type == _listType)
            return;
        _listType = type;
        FillList();
    }

    void FillList()
    {
        _selectedIndex = -1;
        _verticalList.SetItemCount(Listed.Count, isResetPosition: true);
    }

    void SetItem(BattleUserInfo card, int index)
    {
        card.AttachScrollView(ScrollView);
        card.Setup(Listed[index], _multiPlayFriendData.ScoreOf(Listed[index]));
        card.OnClick?.Add(() => Start(OpenBattleConfirmDialog(index)));
    }

    void RefreshRequestList()
    {
        var count = _multiPlayFriendData.RequestList.Count;
        (RequestNode.Active, NoRequests.Active, TextRequestNum.Text) = (count > 0, count == 0, $"{count}");
        if (_listType == ListType.REQUEST)
            FillList();
    }

    IEnumerator<Wait> OfferRematch(int index)
    {
        yield return Wait.Frame;
        yield return new WaitForAnimation(_animator);
        if (!IsBeingDeleted && _listType == ListType.FRIEND && _selectedIndex < 0)
            yield return Start(OpenBattleConfirmDialog(index));
    }

    IEnumerator<Wait> OpenBattleConfirmDialog(int index)
    {
        _selectedIndex = index;
        var friend = SelectedFriendData!;
        var (type, text, sprite) =
            _listType == ListType.REQUEST
                ? (BattleMatchingType.FRIEND_ACCEPT, "さんと\nバトルします", ButtonName.CenterBeginningStart)
                : (BattleMatchingType.FRIEND_ORDER, "さんに\nバトルを申し込みます", ButtonName.CenterSignup);
        var question = new HomeDialog { Left = FooterEntry.SideBack };
        question.Center = new(sprite, () =>
        {
            question.Close();
            Start(BattleMatching(type, friend));
        });
        yield return question.Tell(new DialogParams(DialogSize.SS) { Content = friend.Name + text, Tags = false });
    }

    IEnumerator<Wait> BattleMatching(BattleMatchingType type, FriendData? friend)
    {
        var search = new BattleSearch(this, type, friend, _multiPlayFriendData);
        yield return Start(search.Run());
        if (search.HasFoundBattle)
            OnStartBattle.Call();
        else
            RefreshRequestList();
    }
}
