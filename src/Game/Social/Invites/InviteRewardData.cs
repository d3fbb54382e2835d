namespace Lumo;

/// <summary>What is given for having invited so many people.</summary>
public sealed class InviteRewardData : BaseData<InviteRewardData>
{
    public int InviteNum { get; set; }
    public int ObjectType { get; set; }
    public int ObjectID { get; set; }

    public override InviteRewardData SetData(DBResult r)
    {
        InviteNum = r.GetValue("INVITE_COUNT", 0);
        (ObjectType, ObjectID, _) = r.GetReward();
        return this;
    }
}
