namespace Lumo;

/// <summary>One step of a new player on the way into the game. It travels as a pair of texts, not as JSON.</summary>
public sealed class SequentialKpiData() : KpiDataBase(KpiEventName.SEQUENTIAL)
{
    internal string SequentialName => "INFLOW_SEQUENTIAL";

    internal string SequentialValue { get; private set; } = "";

    /// <summary>Tells the analytics that the player has come this far.</summary>
    public static void Send(SequentialValue step)
    {
        var record = new SequentialKpiData();
        record.SetSequentialValue(step);
        record.Send();
    }

    public void SetSequentialValue(SequentialValue value) => SequentialValue = value.ToString();

    public override void Clear() => SequentialValue = "";
}
