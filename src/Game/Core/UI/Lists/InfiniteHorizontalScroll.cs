namespace Lumo;

/// <summary>Moves a repeating strip back to a set position when it passes an end, so that it seems endless.</summary>
public sealed class InfiniteHorizontalScroll : Component
{
    float _scrollMin = -2400;
    float _scrollMinToPosition = -720;
    float _scrollMax;
    float _scrollMaxToPosition = -1680;

    public void SetScrollInfo(float scrollMin, float scrollMinToPosition, float scrollMax, float scrollMaxToPosition) =>
        (_scrollMin, _scrollMinToPosition, _scrollMax, _scrollMaxToPosition) = (
            scrollMin,
            scrollMinToPosition,
            scrollMax,
            scrollMaxToPosition
        );

    protected override void OnUpdate()
    {
        var x = Place.AnchoredPosition.X;
        if (x <= _scrollMin)
            Place.AnchoredPosition = Place.AnchoredPosition with { X = _scrollMinToPosition };
        else if (x >= _scrollMax)
            Place.AnchoredPosition = Place.AnchoredPosition with { X = _scrollMaxToPosition };
    }
}
