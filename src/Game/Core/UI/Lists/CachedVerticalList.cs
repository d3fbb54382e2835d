using System.Numerics;

namespace Lumo;

/// <summary>
/// A long list of equal rows that keeps at most 30 of them alive. While the player scrolls, rows move from one end to
/// the other, and the screen fills them anew.
/// </summary>
public sealed class CachedVerticalList : Component
{
    const int CACHE_MAX_SIZE = 30;

    /// <summary>How many rows move at a time, and how near the end of the live rows may come before they do.</summary>
    const int ITEM_BLOCK_SIZE = 10;

    readonly Stack<SceneObject> _itemStack = [];

    /// <summary>The live rows. Data row k is shown by the row at k modulo 30.</summary>
    readonly List<SceneObject> _itemList = [];

    Template? _itemTemplate;
    ScrollView _scrollRect = null!;
    int _itemHeight;
    int _itemCount;

    /// <summary>The live rows show the data rows from head to just before tail.</summary>
    int _headIndex;
    int _tailIndex;
    int _prevScrollY;

    /// <summary>Fills a row for a data row.</summary>
    public Listeners<(SceneObject Row, int Index)> OnSetItem { get; } = new();

    Place Content => _scrollRect.Content!;

    public void Init(Template itemTemplate, int itemHeight)
    {
        (_itemTemplate, _itemHeight) = (itemTemplate, itemHeight);
        _scrollRect = Get<ScrollView>()!;
        (_scrollRect.Horizontal, _scrollRect.Vertical) = (false, true);
        _scrollRect.Scrolled.Add(_ => OnScroll());
    }

    /// <summary>
    /// Shows so many data rows, from the top if asked for. The content must be anchored at its upper edge.
    /// </summary>
    public void SetItemCount(int itemCount, bool isResetPosition)
    {
        _itemCount = itemCount;
        Content.Size = Content.Size with { Y = _itemHeight * itemCount };
        var capacity = Math.Min(CACHE_MAX_SIZE, itemCount);
        if (isResetPosition || _tailIndex == 0)
        {
            _scrollRect.StopMovement();
            Content.AnchoredPosition = Content.AnchoredPosition with { Y = 0 };
            (_headIndex, _prevScrollY) = (0, 0);
        }
        _headIndex = Math.Min(_headIndex, itemCount - capacity);
        _tailIndex = _headIndex + capacity;
        Resize(capacity);
        for (var index = _headIndex; index < _tailIndex; index++)
            SetItem(index);
    }

    void Resize(int capacity)
    {
        while (_itemList.Count > capacity)
        {
            var surplus = _itemList[^1];
            _itemList.RemoveAt(_itemList.Count - 1);
            surplus.SetParent(Object);
            surplus.Hide();
            _itemStack.Push(surplus);
        }
        while (_itemList.Count < capacity && _itemTemplate is not null)
        {
            var row = _itemStack.TryPop(out var parked) ? parked : _itemTemplate.Create(Content.Object);
            row.SetParent(Content.Object);
            row.Show();
            _itemList.Add(row);
        }
    }

    void OnScroll()
    {
        if (_itemCount <= CACHE_MAX_SIZE)
            return;
        var hidden = Math.Max(_itemCount * _itemHeight - _scrollRect.Place.Rect.Height, 0);
        var y = (int)Math.Clamp(Content.AnchoredPosition.Y, 0, hidden);
        var first = y / _itemHeight;
        // After a jump by the wheel or the bar, more than one batch has to follow.
        if (y > _prevScrollY)
        {
            while (_tailIndex - ITEM_BLOCK_SIZE < first && _tailIndex < _itemCount)
                MoveBatch(MoveHeadToTail, _itemCount - _tailIndex);
        }
        else if (y < _prevScrollY)
        {
            while (first < _headIndex + ITEM_BLOCK_SIZE && _headIndex > 0)
                MoveBatch(MoveTailToHead, _headIndex);
        }
        _prevScrollY = y;
    }

    static void MoveBatch(Action move, int most)
    {
        for (var i = Math.Min(ITEM_BLOCK_SIZE, most); i > 0; i--)
            move();
    }

    void MoveHeadToTail()
    {
        SetItem(_tailIndex);
        _tailIndex++;
        _headIndex++;
    }

    void MoveTailToHead()
    {
        _tailIndex--;
        _headIndex--;
        SetItem(_headIndex);
    }

    void SetItem(int index)
    {
        var row = _itemList[index % _itemList.Count];
        row.Place.AnchoredPosition = new Vector2(0, -_itemHeight * index);
        OnSetItem.Call((row, index));
    }
}
