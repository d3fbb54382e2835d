namespace Plexon.Local;

partial class PlexonConfiguration
{
    public const int DEFAULT_QZNOTICE_TIMEOUT_SECONDS = 30;
    public const int DEFAULT_DORVADAPTER_TIMEOUT_SECONDS = 30;
    public const int DEFAULT_GUEST_RESET_LIMIT_HOUR = -1;

    public PlexonConfiguration() =>
        (QZNoticeTimeoutSeconds, DorvAdapterTimeoutSeconds, GuestResetTimeLimit) = (
            DEFAULT_QZNOTICE_TIMEOUT_SECONDS,
            DEFAULT_DORVADAPTER_TIMEOUT_SECONDS,
            DEFAULT_GUEST_RESET_LIMIT_HOUR
        );
}
