namespace Lumo;

public enum ShowdownTeam
{
    TEAM_NONE = 0,
    TEAM_A = 1,
    TEAM_B = 2,
}
