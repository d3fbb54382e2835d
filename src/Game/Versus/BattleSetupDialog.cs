namespace Lumo;

/// <summary>The choice of an opponent.</summary>
public sealed class BattleSetupDialog : BaseDialog
{
    public const string Path = "Dialogs/BattleSetupDialog";

    /// <summary>An opponent has been found, and the battle can begin.</summary>
    public Listeners OnStartBattle { get; } = new();

    public void Setup(MultiPlayFriendData data, string defaultOpponentMID) => NotBuilt.Warn();
}
