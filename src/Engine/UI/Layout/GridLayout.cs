using System.Numerics;

namespace Engine;

/// <summary>Children in cells of one size, row by row from the upper left.</summary>
public sealed class GridLayout : Layout
{
    Vector2 _cell = new(100, 100);
    Vector2 _spacing;
    int _columns;
    int _rows;

    public Vector2 Cell
    {
        get => _cell;
        set => Change(ref _cell, value);
    }

    public Vector2 Spacing
    {
        get => _spacing;
        set => Change(ref _spacing, value);
    }

    /// <summary>Cells in a row; 0 is as many as needed for <see cref="Rows"/>, or else as many as fit.</summary>
    public int Columns
    {
        get => _columns;
        set => Change(ref _columns, value);
    }

    public int Rows
    {
        get => _rows;
        set => Change(ref _rows, value);
    }

    protected override void Arrange(List<Place> items)
    {
        var columns = ColumnsFor(items.Count);
        var rows = (items.Count + columns - 1) / columns;
        var pitch = _cell + _spacing;
        var content = new Vector2(Math.Min(columns, items.Count), rows) * pitch - _spacing;
        var at = Begin(Vector2.Max(Vector2.Zero, content));
        for (var i = 0; i < items.Count; i++)
            Put(items[i], at + new Vector2(i % columns, i / columns) * pitch, _cell);
    }

    int ColumnsFor(int count)
    {
        if (_columns > 0)
            return _columns;
        if (_rows > 0)
            return Math.Max(1, (count + _rows - 1) / _rows);
        return Math.Max(1, (int)((Room.X + _spacing.X + 0.01f) / (_cell.X + _spacing.X)));
    }
}
