namespace Lumo;

/// <summary>Who the boss is, and how much it can still take.</summary>
public sealed class EventDataBossStatus : BaseData<EventDataBossStatus>
{
    public int MaxHP { get; set; }
    public int HP { get; set; }
    public int CharacterID { get; set; }

    public void Initialize(int hp, int maxHP, int characterID) => (HP, MaxHP, CharacterID) = (hp, maxHP, characterID);

    public override EventDataBossStatus SetData(DBResult r)
    {
        Initialize(r.GetValue("HP", 0), r.GetValue("HP_MAX", 0), r.GetValue("CHARACTER_ID", 0));
        return this;
    }
}
