namespace Lumo;

/// <summary>Makes empty analytics records.</summary>
public sealed class KpiDataFactory
{
    public T CreateData<T>(KpiEventName name)
        where T : KpiDataBase => (T)Create(name);

    static KpiDataBase Create(KpiEventName name) =>
        name switch
        {
            KpiEventName.MONEY => new MoneyKpiData(),
            KpiEventName.SOCIAL => new SocialKpiData(),
            KpiEventName.ITEM => new ItemKpiData(),
            KpiEventName.USERINFO => new UserInfoKpiData(),
            KpiEventName.SEQUENTIAL => new SequentialKpiData(),
            _ => throw new ArgumentOutOfRangeException(nameof(name), name, "There is no such analytics record."),
        };
}
