namespace Server.Commands;

/// <summary>Who may send a command, and through which endpoint.</summary>
public enum Access
{
    /// <summary>A signed-in player who has an account, through "i.php".</summary>
    Game,

    /// <summary>Anyone signed in, with or without an account, through "ni.php".</summary>
    Title,

    /// <summary>Anyone, through "ni.php": nothing proves that the sender is the player that the call names.</summary>
    Open,
}
