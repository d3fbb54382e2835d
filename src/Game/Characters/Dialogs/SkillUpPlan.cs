namespace Lumo;

/// <summary>How many skill tickets the player means to spend on a character, and what they would make of its skill.</summary>
public sealed class SkillUpPlan
{
    readonly int _ticketEXP;

    /// <param name="ticketEXP">The skill experience that one ticket gives.</param>
    public SkillUpPlan(CharacterData character, int tickets, int ticketEXP)
    {
        (Character, Tickets, _ticketEXP) = (character, tickets, ticketEXP);
        var missing = Math.Max(character.SkillEXPDict[character.LastSkillLV].EXP - character.SkillEXP, 0);
        MaxTicket = Math.Min(tickets, (int)Math.Ceiling(missing / (double)Math.Max(ticketEXP, 1)));
    }

    /// <summary>As it is before any ticket is spent.</summary>
    public CharacterData Character { get; }

    /// <summary>How many the player has.</summary>
    public int Tickets { get; }

    /// <summary>No more than the player has, and no more than the last level takes.</summary>
    public int MaxTicket { get; }

    public int UseTicketAmount
    {
        get;
        set => field = Math.Clamp(value, 0, MaxTicket);
    }

    public float BeforeLVRatio => Character.GetLVRatio(Character.SkillEXP);

    public float AfterLVRatio =>
        Math.Min(Character.GetLVRatio(Character.SkillEXP + UseTicketAmount * _ticketEXP), Character.LastSkillLV);
}
