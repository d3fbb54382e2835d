namespace Lumo;

/// <summary>One offer of the point exchange.</summary>
public class ExchangeInfo
{
    public int ID { get; private set; }

    /// <summary>A character, a piece of furniture or an item: one of <see cref="ResourceManager.ObjectType"/>.</summary>
    public int ObjectType { get; private set; }
    public int ObjectID { get; private set; }

    /// <summary>What it costs.</summary>
    public int Point { get; private set; }
    public string Name { get; private set; } = "";
    public string Detail { get; private set; } = "";

    public virtual ExchangeInfo SetData(DBResult r)
    {
        ID = r.GetValue("EXCHANGE_ID", 0);
        (ObjectType, ObjectID, _) = r.GetReward();
        Point = r.GetValue("POINT", 0);
        Name = r.GetValue("NAME", "");
        Detail = r.GetValue("DETAIL", "").Replace("<br>", "\n");
        return this;
    }
}
