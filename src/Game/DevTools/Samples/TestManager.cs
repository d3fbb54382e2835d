namespace Lumo;

/// <summary>Writes the name of each thing that is touched in the world to the log.</summary>
public sealed class TestManager : Component
{
    public MultiTouchController MultiTapController { get; set; } = null!;

    protected override void OnStart() => MultiTapController.OnTouchBegan = static (info, _) => OnTap(info);

    static void OnTap(MultiTouchController.TouchInfo info)
    {
        if (Physics.Cast(Camera.Main!.RayThrough(info.LastPos)) is { } hit)
            Log.Info(hit.Collider.Object.Name);
    }
}
