namespace Plexon.Local;

partial class NetworkConfiguration
{
    public const ushort DEFAULT_MAX_OPERATIONS = 4;
    public const long DEFAULT_MAX_CACHE_BYTES = 5 << 20;
    public const int DEFAULT_TIMEOUT_SECONDS = 30;

    public NetworkConfiguration() =>
        (MaximumOperationNumber, MaximumCacheSize, Timeout) = (
            DEFAULT_MAX_OPERATIONS,
            DEFAULT_MAX_CACHE_BYTES,
            DEFAULT_TIMEOUT_SECONDS
        );
}
