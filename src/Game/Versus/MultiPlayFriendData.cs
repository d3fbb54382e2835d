namespace Lumo;

/// <summary>The friends who can be challenged, and those who have sent a challenge.</summary>
public sealed class MultiPlayFriendData : BaseData<MultiPlayFriendData>
{
    public override MultiPlayFriendData SetData(DBResult r)
    {
        NotBuilt.Warn();
        return this;
    }
}
