namespace Lumo;

/// <summary>A scroll view of equal pages: a drag ends on a whole page, and pages turn by themselves now and then.</summary>
public sealed class PagingScrollRect : ScrollView
{
    /// <summary>How near its place a page looks at rest, though the spring still draws on it for a second.</summary>
    const float Arrival = 10;

    /// <summary>The least seconds between two notches of a wheel. A swipe on a touchpad is a stream without such gaps.</summary>
    const float NotchPause = 0.1f;

    GridLayout? _grid;
    int _currentPage;
    int _pageMax;
    float _pagingVelocity;
    float _pagingTime;
    double _streamEnd;
    bool _isSnap;
    bool _isDragging;

    /// <summary>Whether the page has come to its place, past which the spring may carry it once more.</summary>
    bool _hasArrived;

    /// <summary>Told of the new page whenever it changes.</summary>
    public Listeners<int> OnChangePage { get; } = new();

    /// <summary>A drag that ends near the current page still turns it if its last movement was larger than this.</summary>
    public float Threshold { get; set; } = 5;

    public float Stiffness { get; set; } = 1.8f;

    public float Friction { get; set; } = 0.8f;

    public bool IsAutoPaging { get; set; } = true;

    public float AutoPagingSecond { get; set; } = 5;

    /// <summary>The buttons that turn the pages. Each hides where it leads nowhere.</summary>
    public Button? Previous { get; set; }
    public Button? Next { get; set; }

    /// <summary>Whether the buttons lead from the last page to the first and back.</summary>
    public bool IsRound { get; set; }

    public int CurrentPage
    {
        get => _currentPage;
        set => SetPage(value, isDirect: false);
    }

    /// <summary>How many pages there are, if that is not how many the content holds.</summary>
    public int PageMax
    {
        get => _pageMax > 0 ? _pageMax : PageCount;
        set => _pageMax = value;
    }

    public int PageCount => Content?.Object.Children.Count ?? 0;

    /// <summary>Goes to a page, gliding there unless it is to be direct.</summary>
    public void SetPage(int page, bool isDirect)
    {
        if (page < 0 || page >= PageMax)
            return;
        TakePage(page);
        (_isSnap, _hasArrived, _pagingVelocity, _pagingTime) = (!isDirect, false, 0, 0);
        StopMovement();
        if (isDirect)
            Offset = PositionOf(page);
    }

    public void RemovePages()
    {
        foreach (var page in Content!.Object.Children.ToArray())
        {
            // A destroyed object stays among the children until the frame ends, and would count as a page.
            page.SetParent(null);
            page.Destroy();
        }
    }

    public void MoveNext() => SetPage((_currentPage + 1) % Math.Max(PageMax, 1), isDirect: false);

    public void MovePrev() => SetPage(_currentPage > 0 ? _currentPage - 1 : PageMax - 1, isDirect: false);

    public override void OnBeginDrag(Pointer pointer)
    {
        base.OnBeginDrag(pointer);
        (_isSnap, _isDragging, _pagingTime) = (false, true, 0);
    }

    public override void OnEndDrag(Pointer pointer)
    {
        base.OnEndDrag(pointer);
        _isDragging = false;
        var page = PageAfterDrag(Horizontal ? pointer.Movement.X : pointer.Movement.Y);
        // A flick beyond the last page must not leave the view between two.
        TakePage(Math.Clamp(page, 0, Math.Max(PageMax - 1, 0)));
        (_isSnap, _hasArrived, _pagingVelocity) = (true, false, Horizontal ? Velocity.X : Velocity.Y);
        StopMovement();
    }

    /// <summary>
    /// The wheel turns one page at a time, and the next as soon as that has come. A swipe on a touchpad, which goes on
    /// after the fingers have left, turns a single one.
    /// </summary>
    public override void OnScroll(Pointer pointer, float amount)
    {
        var isNewNotch = Time.RealNow > _streamEnd;
        _streamEnd = Time.RealNow + NotchPause;
        if (isNewNotch && (!_isSnap || _hasArrived))
            SetPage(_currentPage - Math.Sign(amount), isDirect: false);
    }

    protected override void OnCreate()
    {
        _grid = Content?.Object.Get<GridLayout>();
        _pageMax = _pageMax > 0 ? _pageMax : PageCount;
        Previous?.Clicked.Add(MovePrev);
        Next?.Clicked.Add(MoveNext);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // A drag that is cut off ends on a whole page as well.
        _isSnap |= _isDragging;
        _isDragging = false;
    }

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        Previous?.Object.Active = IsRound ? PageMax > 1 : _currentPage > 0;
        Next?.Object.Active = IsRound ? PageMax > 1 : _currentPage < PageMax - 1;
        if (_isSnap)
            Snap();
        if (!IsAutoPaging || _isDragging)
            return;
        _pagingTime += Time.Delta;
        if (_pagingTime > AutoPagingSecond)
            MoveNext();
    }

    /// <summary>The content's place along the direction in which pages turn.</summary>
    float Offset
    {
        get => Horizontal ? Content!.AnchoredPosition.X : Content!.AnchoredPosition.Y;
        set
        {
            var position = Content!.AnchoredPosition;
            Content.AnchoredPosition = Horizontal ? position with { X = value } : position with { Y = value };
        }
    }

    float PositionOf(int page)
    {
        if (_grid is null)
            return 0;
        var step = _grid.Cell + _grid.Spacing;
        return Horizontal ? -page * step.X : page * step.Y;
    }

    /// <param name="movement">How fast the finger still was when it let go.</param>
    int PageAfterDrag(float movement)
    {
        if (!Horizontal && !Vertical)
            return 0;
        // Pages lie to the right or downwards; the normalized position of a vertical view counts from the bottom.
        var share = Horizontal ? NormalizedPosition.X : 1 - NormalizedPosition.Y;
        var page = (int)MathF.Round(share * (PageMax - 1));
        if (page != _currentPage || MathF.Abs(movement) <= Threshold)
            return page;
        return Horizontal ? page - Math.Sign(movement) : page + Math.Sign(movement);
    }

    void TakePage(int page)
    {
        if (page != _currentPage)
            OnChangePage.Call(page);
        _currentPage = page;
    }

    void Snap()
    {
        var target = PositionOf(_currentPage);
        // Few frames a second take it past its place in one step.
        _hasArrived |= MathF.Abs(target - Offset) < Arrival || (target - Offset) * _pagingVelocity < 0;
        _pagingVelocity = Friction * (_pagingVelocity + Stiffness * (target - Offset));
        if (MathF.Abs(_pagingVelocity) >= 0.01f)
        {
            Offset += _pagingVelocity * Time.RealDelta;
            return;
        }
        Offset = target;
        (_pagingVelocity, _isSnap) = (0, false);
    }
}
