namespace Lumo;

public enum MissionType
{
    TYPE_NORMAL = 1,
    TYPE_DAILY = 2,
    TYPE_CHARACTER = 3,
    TYPE_PANEL = 4,
}
