namespace Plexon.Local;

sealed class ServiceManager(LocalPlatform platform) : LocalObject
{
    readonly Service[] _services =
    [
        new QZNoticeService(platform),
        new BillingService(platform),
        new TallyoService(platform),
        new PushService(platform),
        new VirlService(platform),
        new InGameNoticeService(platform),
    ];

    public static ServiceManager? GetInstance() => LocalPlatform.RunningOrNone?.Services;

    public Service? GetService(ServiceType type) => Array.Find(_services, service => service.Type() == type);

    public T Get<T>()
        where T : Service => _services.OfType<T>().Single();

    public IEnumerable<ServiceType> AvailableServices() => _services.Select(service => service.Type());
}
