namespace Lumo;

/// <summary>The row of somebody who can be invited.</summary>
public sealed class InviteRow : Component
{
    Action? _onInvite;

    public FriendPlate Person { get; set; } = null!;

    public void InitUserData(InviteUserData person, Action onInvite)
    {
        _onInvite = onInvite;
        Person.Show(person);
    }

    public void OnInviteButton() => _onInvite?.Invoke();
}
