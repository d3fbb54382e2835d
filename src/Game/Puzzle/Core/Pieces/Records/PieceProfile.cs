namespace Lumo;

/// <summary>One kind of piece in a play. All pieces of the kind share it, and it counts what became of them.</summary>
public sealed class PieceProfile
{
    public const int NUMBER_ALL = -1;
    public const int NUMBER_SELF = 0;
    public const int NUMBER_MAIN = 1;
    public const int NUMBER_SUB = 2;
    public const int NUMBER_OHTERS_FIRST = 3;

    /// <summary>From this id on, a piece is an item or an event's piece, not a character.</summary>
    public const int EXTRA_ITEM_FIRST_ID = 8000;

    public enum ExtraItemID
    {
        TIME = 9900,
        SCORE = 9901,
        COIN = 9902,
        JAMMER = 9920,
        GUARD = 9921,
        ATTACK1 = 9922,
        ATTACK2 = 9923,
        ATTACK3 = 9924,
        ATTACK4 = 9925,
        ATTACK5 = 9926,
    }

    public string Name { get; set; } = "";

    /// <summary>What scripts call the kind: 1 the leader, 2 the companion, 3 and up the others; an item's is its id.</summary>
    public int Number { get; set; }
    public int ID { get; set; }

    /// <summary>The character's level, with the way to the next one as its fraction.</summary>
    public float LVRatio { get; set; }

    /// <summary>What one piece scores.</summary>
    public int Score { get; set; }
    public string Script { get; set; } = "";
    public Sprite? Sprite { get; set; }
    public bool IsEvent { get; set; }
    public PieceActiveSkillProfile ActiveSkill { get; set; } = new();
    public PiecePassiveSkillProfile PassiveSkill { get; set; } = new();
    public int DefaultSortingOrder { get; set; }

    /// <summary>The kind's script, built of the play's, the character's and the leader's skill's.</summary>
    public Dictionary<PieceScript.Event, PieceScript.EventScript> EventScriptDict { get; set; } = [];

    /// <summary>The kind's weight when new pieces are drawn.</summary>
    public int CreateRatio { get; set; }

    /// <summary>The weight with which the play began.</summary>
    public int CreateRatioBackup { get; set; }

    /// <summary>Pieces that came in from above.</summary>
    public int CreateCountByCharge { get; set; }

    /// <summary>Pieces that became part of a bomb.</summary>
    public int UnionPieceCount { get; set; }

    /// <summary>Plain pieces that were set off.</summary>
    public int SparkPieceCount { get; set; }

    /// <summary>Pieces that went in either way.</summary>
    public int ErasePieceCount { get; set; }

    public bool IsExtraItem => ID >= EXTRA_ITEM_FIRST_ID;

    /// <summary>The experience that the character has earned in this play.</summary>
    public int EXP => PassiveSkill.Raise(PassiveSkillValueType.PieceEXP, ErasePieceCount);
    public int EXPBonus => PassiveSkill.BonusOn(PassiveSkillValueType.PieceEXP, ErasePieceCount);
    public int ScoreBonus => PassiveSkill.BonusOn(PassiveSkillValueType.PieceScore, Score);

    /// <summary>Makes this the kind of the target character. Every kind has the leader's and the companion's skills.</summary>
    public PieceProfile Init(
        int number,
        CharacterData mainCharacter,
        CharacterData subCharacter,
        CharacterData targetCharacter,
        string? baseScript,
        int defaultSortingOrder
    )
    {
        (Name, ID, Number) = (targetCharacter.Name, targetCharacter.ID, number);
        LVRatio = targetCharacter.LV + targetCharacter.EXPRate;
        (Script, Sprite, IsEvent) = (targetCharacter.Script, null, false);
        ActiveSkill = PieceActiveSkillProfile.Of(mainCharacter);
        PassiveSkill = PiecePassiveSkillProfile.Of(subCharacter);
        var scores = number is NUMBER_MAIN or NUMBER_SUB || targetCharacter.IsOwner;
        Score = PassiveSkill.Raise(PassiveSkillValueType.PieceScore, scores ? targetCharacter.Point : 0);
        DefaultSortingOrder = defaultSortingOrder;
        EventScriptDict = BuildScript(baseScript);
        CreateRatio = CreateRatioBackup = targetCharacter.CreateRatio;
        (CreateCountByCharge, UnionPieceCount, SparkPieceCount, ErasePieceCount) = (0, 0, 0, 0);
        return this;
    }

    public override string ToString() => $"[{ID}] {Name} Lv{(int)LVRatio} score:{Score}";

    /// <summary>A script that can't be built leaves its kind without one, and the play goes on.</summary>
    Dictionary<PieceScript.Event, PieceScript.EventScript> BuildScript(string? baseScript)
    {
        try
        {
            return PieceScript.Build(baseScript, Script, ActiveSkill.Script);
        }
        catch (Exception error)
        {
            Log.Exception(error, $"building the script of {this}");
            return [];
        }
    }
}
