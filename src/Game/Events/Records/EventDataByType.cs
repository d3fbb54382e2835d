namespace Lumo;

/// <summary>What every kind of event knows of the player. A map that a reply lacks leaves its values as they are.</summary>
public abstract class EventDataByType : BaseData<EventDataByType>
{
    public int Point { get; set; }

    /// <summary>The player has paused the event.</summary>
    public bool IsStop { get; set; }

    /// <summary>The next reward.</summary>
    public int RewardObjectType { get; set; }
    public int RewardObjectID { get; set; }
    public int RewardAmount { get; set; }

    public override EventDataByType SetData(DBResult r)
    {
        if (r.GetNestResult("USER_EVENT") is { } standing)
        {
            (Point, IsStop) = (standing.GetValue("POINT", 0), standing.GetValue("IS_STOP", 0) != 0);
            ReadStanding(standing, r);
        }
        if (r.GetNestResult("EVENT_REWARD") is { } reward)
            (RewardObjectType, RewardObjectID, RewardAmount) = reward.GetReward();
        return this;
    }

    protected void SetReward(int objectType, int objectID, int amount) =>
        (RewardObjectType, RewardObjectID, RewardAmount) = (objectType, objectID, amount);

    /// <summary>Reads what only this kind has in "USER_EVENT".</summary>
    protected abstract void ReadStanding(DBResult standing, DBResult result);
}
