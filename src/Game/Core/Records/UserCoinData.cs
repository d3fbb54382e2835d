namespace Lumo;

/// <summary>A balance: what was paid for, what was given, and both together.</summary>
public abstract class UserCoinData<T> : BaseData<T>
    where T : UserCoinData<T>
{
    public int Total { get; set; }
    public int Paid { get; set; }
    public int Free { get; set; }

    public override T SetData(DBResult r)
    {
        Total = r.GetValue("TOTAL", 0);
        Paid = r.GetValue("PAID_COIN", 0);
        Free = r.GetValue("FREE_COIN", 0);
        return (T)this;
    }

    public T Clone() => (T)MemberwiseClone();
}
