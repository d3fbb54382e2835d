namespace Lumo;

/// <summary>For the rows of long lists.</summary>
public static class ListRows
{
    /// <summary>Whether a row is within half a view of being seen, which is when its pictures are worth fetching.</summary>
    public static bool IsNearView(this ScrollView list, Place row)
    {
        var height = list.Place.Rect.Height;
        return Math.Abs(list.Content!.AnchoredPosition.Y + height / 2 + row.AnchoredPosition.Y) < height;
    }
}
