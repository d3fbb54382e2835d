namespace Lumo;

/// <summary>The scrolling rows of a ranking.</summary>
public sealed class RankingList : Component
{
    const int VisibleRows = 4;

    CachedVerticalList _rows = null!;
    ScrollView _view = null!;
    RankingUserData[] _users = [];

    /// <summary>A template whose root is a <see cref="RankingRow"/>.</summary>
    public Template RowTemplate { get; set; } = null!;

    /// <summary>Shows the rows from the top.</summary>
    public void Show(RankingUserData[] users)
    {
        _users = users;
        _rows.SetItemCount(users.Length, isResetPosition: true);
    }

    /// <summary>Scrolls so that the player's row is the second in view, as far as the list allows.</summary>
    public void ScrollToPlayer() => ScrollTo(PositionOfPlayer());

    void ScrollTo(float position) => _view.NormalizedPosition = _view.NormalizedPosition with { Y = position };

    /// <summary>From 1 at the top to 0.</summary>
    float PositionOfPlayer()
    {
        var hiddenRows = _users.Length - VisibleRows;
        if (hiddenRows <= 0)
            return 1;
        var own = Array.FindIndex(_users, static user => user.IsMine);
        var above = own < 0 ? hiddenRows : Math.Clamp(own - 1, 0, hiddenRows);
        return 1 - (float)above / hiddenRows;
    }

    protected override void OnCreate()
    {
        _view = Object.Need<ScrollView>();
        _rows = Object.Need<CachedVerticalList>();
        _rows.Init(RowTemplate, RankingRow.Pitch);
        _rows.OnSetItem.Add(item => item.Row.Need<RankingRow>().Setup(_users[item.Index], _view));
    }
}
