namespace Lumo;

/// <summary>The kinds of analytics record.</summary>
public enum KpiEventName
{
    MONEY = 0,
    SOCIAL = 1,
    ITEM = 2,
    PLAYEND = 3,
    ACHIEVEMENT = 4,
    USERINFO = 5,
    SEQUENTIAL = 6,
}
