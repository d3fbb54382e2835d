namespace Lumo;

/// <summary>What is known of every character of the game, owned or not.</summary>
public sealed class CharacterBaseData : BaseData<CharacterBaseData>
{
    public int ID { get; set; }
    public string Bone { get; set; } = "";
    public int ModelColorID { get; set; }
    public int Voice { get; set; }
    public int Whim { get; set; }
    public int Personality { get; set; }
    public float Scale { get; set; }

    /// <summary>When the character begins to show in lists.</summary>
    public string EnableTime { get; set; } = "";

    public override CharacterBaseData SetData(DBResult r)
    {
        ID = r.GetValue("ID", 0);
        Bone = r.GetValue("BONE", "");
        ModelColorID = r.GetValue("MODEL_COLOR_ID", 0);
        Voice = r.GetValue("VOICE", 0);
        Whim = r.GetValue("WHIM", 0);
        Personality = r.GetValue("PERSONALITY", 0);
        Scale = r.GetValue("MODEL_SCALE", 0) / 100f;
        EnableTime = r.GetValue("ENABLE_TIME", "");
        return this;
    }
}
