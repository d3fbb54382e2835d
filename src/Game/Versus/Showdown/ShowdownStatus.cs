namespace Lumo;

public enum ShowdownStatus
{
    /// <summary>A player without a team is told what a showdown is. A result is still to be shown.</summary>
    STATUS_NONE = 0,
    STATUS_JOINED = 1,

    /// <summary>A player without a team goes straight to the choice. A result is not shown.</summary>
    STATUS_RESULT = 2,
}
