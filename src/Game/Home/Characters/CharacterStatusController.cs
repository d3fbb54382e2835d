namespace Lumo;

public sealed class CharacterStatusController : Component
{
    public bool IsFull => false;
    public bool IsHungry => false;
}
