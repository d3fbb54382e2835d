namespace Lumo;

/// <summary>The row of dots under a paged view, one a page.</summary>
public sealed class PagingMark : Component
{
    readonly List<Image> _markImageList = [];
    int _pageCount = -1;
    int _currentPage = -1;

    public Sprite? CurrentMarkSprite { get; set; }

    public Sprite? MarkSprite { get; set; }

    public PagingScrollRect? ScrollView { get; set; }

    /// <summary>From the middle of one dot to the next.</summary>
    public float Spacing { get; set; }

    protected override void OnEnable() =>
        Enabled = ScrollView is not null && CurrentMarkSprite is not null && MarkSprite is not null;

    protected override void OnLateUpdate()
    {
        if (ScrollView.OrNone() is not { } view)
            return;
        if (_pageCount == view.PageMax && _currentPage == view.CurrentPage)
            return;
        if (_pageCount != view.PageMax)
        {
            _pageCount = view.PageMax;
            Resize(_pageCount > 1 ? _pageCount : 0);
            Align(view);
        }
        _currentPage = view.CurrentPage;
        SetSprites();
    }

    void Resize(int count)
    {
        while (_markImageList.Count < count)
            AddMark();
        for (var i = 0; i < _markImageList.Count; i++)
            _markImageList[i].Object.Active = i < count;
    }

    /// <summary>Adds a dot. It is not touchable, so that a drag on it still turns the pages.</summary>
    void AddMark()
    {
        var mark = new SceneObject("PagingMarkObject", Object).Add<Image>();
        mark.Touchable = false;
        _markImageList.Add(mark);
    }

    void Align(PagingScrollRect view)
    {
        for (var i = 0; i < _markImageList.Count; i++)
        {
            var along = ((1 - _pageCount) * 0.5f + i) * Spacing;
            var place = _markImageList[i].Place;
            if (view.Horizontal)
                place.LocalPosition = place.LocalPosition with { X = along };
            else if (view.Vertical)
                place.LocalPosition = place.LocalPosition with { Y = along };
        }
    }

    void SetSprites()
    {
        for (var i = 0; i < _markImageList.Count; i++)
        {
            _markImageList[i].Sprite = i == _currentPage ? CurrentMarkSprite : MarkSprite;
            _markImageList[i].SetNativeSize();
        }
    }
}
