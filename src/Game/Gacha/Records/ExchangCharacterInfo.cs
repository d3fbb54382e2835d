namespace Lumo;

/// <summary>The offer of a character.</summary>
public sealed class ExchangCharacterInfo : ExchangeInfo
{
    /// <summary>As the offer describes it, or else the player's own record; none if there is neither.</summary>
    public CharacterData? CharacterData { get; private set; }

    public override ExchangeInfo SetData(DBResult r)
    {
        base.SetData(r);
        CharacterData = r.GetRecord<CharacterData>("CHARACTER_DATA") ?? Common.Inst.Data.GetCharacterData(ObjectID);
        return this;
    }
}
