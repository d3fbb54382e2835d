namespace Lumo;

public static partial class AppDefine
{
    public static partial class SE
    {
        public const string COUNT_TICK = "se_count_tick";
        public const string HEART_SENT = "se_heart_sent";
    }
}
