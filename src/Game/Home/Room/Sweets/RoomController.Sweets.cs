namespace Lumo;

public sealed partial class RoomController
{
    /// <summary>The drag is over: characters that wait for the sweets stop waiting.</summary>
    public bool SweetsReleased { get; set; }

    public void RefreshAllSweets() => NotBuilt.Warn();

    public Routine PlayOpenCloseSweetsAnimation(bool isForceClose) => Start(NotBuilt.Steps());

    public Routine GiveCandyToCharacter() => Start(NotBuilt.Steps());

    /// <summary>A touch has begun on "candy" or "cake": binds its move and its end.</summary>
    void BeginSweetsDrag(MultiTouchController.TouchInfo info, SceneObject sweets) => NotBuilt.Warn();
}
