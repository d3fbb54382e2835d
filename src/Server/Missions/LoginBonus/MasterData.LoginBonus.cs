/*
 * Reads login-bonus.json on first access and keeps its content for later ones.
 */
namespace Server.Master;

public sealed partial class MasterData
{
    public LoginBonus LoginBonus => field ??= Open<LoginBonus>("login-bonus.json").Content;
}
