namespace Lumo;

/// <summary>One of the shortcuts that change the player's account.</summary>
/// <param name="Op">The server's name for it.</param>
/// <param name="Name">What its button says.</param>
/// <param name="Outcome">What has happened afterwards.</param>
/// <param name="Send">Queues the command, and gives its connect id.</param>
sealed record TestCommand(string Op, string Name, string Outcome, Func<TitleControllerAccessor, int> Send);
