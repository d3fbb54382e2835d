namespace Lumo;

public enum MissionStatus
{
    STATUS_NONE = 0,
    STATUS_PROGRESS = 1,
    STATUS_CLEAR = 2,
    STATUS_CANCEL = 3,
}
