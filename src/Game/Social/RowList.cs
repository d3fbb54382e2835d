namespace Lumo;

/// <summary>The scrolling well of the dialogs about friends and presents, with a recycled row for each entry of a list.</summary>
public sealed class RowList : Component
{
    const int RowHeight = 150;

    public CachedVerticalList Rows { get; set; } = null!;
    public Template Row { get; set; } = null!;

    /// <summary>Shows the entries from the top, in place of any that were shown before.</summary>
    public void Show<TRow, TEntry>(IReadOnlyList<TEntry> entries, Action<TRow, TEntry> fill)
        where TRow : Component
    {
        Rows.OnSetItem.Clear();
        Rows.OnSetItem.Add(item => fill(item.Row.Need<TRow>(), entries[item.Index]));
        Rows.SetItemCount(entries.Count, isResetPosition: true);
    }

    protected override void OnCreate() => Rows.Init(Row, RowHeight);
}
