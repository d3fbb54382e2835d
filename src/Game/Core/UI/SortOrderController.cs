namespace Lumo;

/// <summary>Gives an element a drawing order of its own within its canvas.</summary>
public sealed class SortOrderController : Component
{
    Canvas? _canvas;

    public int SortOrder
    {
        get => _canvas?.SortingOrder ?? 0;
        set
        {
            if (_canvas.OrNone() is null)
            {
                Log.Error("_canvas == null");
                return;
            }
            _canvas!.OwnOrder = true;
            _canvas.SortingOrder = value;
        }
    }

    protected override void OnCreate() => _canvas = Object.GetOrAdd<Canvas>();
}
