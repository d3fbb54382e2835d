namespace Plexon.Local;

partial class DeviceDetails
{
    public const string DeviceDetailsUnknown = "unknown";
}
