namespace Plexon.Local;

partial class NetworkConfiguration
{
    public const ushort DEFAULT_MAX_OPERATIONS = 4;
    public const long DEFAULT_MAX_CACHE_BYTES = 5 << 20;
    public const int DEFAULT_TIMEOUT_SECONDS = 30;
}
