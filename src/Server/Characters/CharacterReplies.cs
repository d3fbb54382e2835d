namespace Server.Features;

/// <summary>Characters as the client reads them.</summary>
static class CharacterReplies
{
    /// <summary>
    /// An owned character with all its keys, since the client resets every value whose key is missing.
    /// </summary>
    public static Reply Describe(this Call call, OwnedCharacter owned)
    {
        var levels = call.Master.Levels;
        var character = call.Master.Characters[owned.Id];
        var level = owned.Level(levels);
        var cap = owned.Cap(levels);
        var reply = Describe(character, call.Master);
        reply["IS_OWNER"] = 1;
        reply["LV"] = level;
        reply["MAX_LV"] = cap.Level;
        reply["RELEASE_LV_COIN"] = cap.Price;
        reply["IS_RELEASE_LV_MAX"] = owned.HasLastCap(levels).AsFlag();
        reply["EXP"] = owned.Exp;
        reply["EXP_RATE"] = level == cap.Level ? 0f : Levels.Progress(levels.Character, owned.Exp);
        reply["POINT"] = character.PointAt(level);
        reply["APPEAR_HOME"] = owned.IsFavourite.AsFlag();
        reply["IS_NEW"] = owned.IsNew.AsFlag();
        reply["IS_TOUCHED"] = (owned.Stroked == call.Today).AsFlag();
        reply["SATIETY"] = owned.Satiety(call.Now);
        reply.AddIntimacy(owned.Intimacy, levels);
        reply.AddSkillOf(owned, call.Master);
        return reply;
    }

    /// <summary>A character that the player doesn't own. It has no level, and its piece scores nothing.</summary>
    public static Reply DescribeUnowned(this Call call, int id) => Describe(call.Master.Characters[id], call.Master);

    /// <summary>How fond the character is.</summary>
    public static void AddIntimacy(this Reply reply, int points, Levels levels)
    {
        reply["INTIMACY_POINT"] = points;
        reply["INTIMACY_LV"] = Levels.Reached(levels.Intimacy, points);
        reply["INTIMACY_RATIO"] = Levels.Progress(levels.Intimacy, points);
    }

    /// <summary>How far the active skill has grown.</summary>
    public static void AddSkillOf(this Reply reply, OwnedCharacter owned, MasterData master)
    {
        reply["SKILL_EXP"] = owned.SkillExp;
        reply["SKILL_LV"] = owned.SkillLevel(master);
        reply["SKILL_EXP_RATE"] = Levels.Progress(master.SkillCurve(owned.Id), owned.SkillExp);
    }

    /// <summary>
    /// The short rows of all characters, owned or not. The client lists them in this order, so a player's own come first.
    /// </summary>
    public static Reply[] All(MasterData master, PlayerRecord? player = null) =>
        [
            .. master
                .Characters.Values.OrderByDescending(character => player?.Find(character.Id) is not null)
                .Select(BaseRow),
        ];

    static Reply BaseRow(Character character) =>
        new()
        {
            ["ID"] = character.Id,
            ["BONE"] = character.Body,
            ["MODEL_COLOR_ID"] = character.Colours.Model,
            ["VOICE"] = character.Voice,
            ["WHIM"] = character.Whim,
            ["PERSONALITY"] = character.Personality,
            ["MODEL_SCALE"] = character.Scale,
            ["ENABLE_TIME"] = $"{character.From:yyyy-MM-dd} 00:00:00",
        };

    /// <summary>What is the same for everybody who has the character.</summary>
    static Reply Describe(Character character, MasterData master)
    {
        var reply = BaseRow(character);
        var (skill, passive) = (master.Skills[character.Skill], character.Passive);
        var curve = master.SkillCurve(character.Id);
        reply["NAME"] = character.Name;
        reply["NAME_ROMA"] = character.Roma;
        reply["DETAIL"] = character.Detail;
        reply["COLOR_MAIN"] = character.Colours.MainNumber;
        reply["COLOR_SUB"] = character.Colours.SubNumber;
        reply["CREATE_RATIO"] = character.CreateRatio;
        reply["SCRIPT"] = character.Script is null ? "" : master.Scripts[character.Script];
        reply["INTIMACY_MAX_LV"] = master.Levels.Intimacy.Length;
        reply["SKILL_ID"] = skill.Id;
        reply["SKILL_MAX_LV"] = skill.Levels.Length;
        reply["SKILL_DETAIL"] = "ARG_S1";
        reply["SKILL_IS_AUTO"] = skill.Auto.AsFlag();
        reply["SKILL_SCRIPT"] = master.Scripts[skill.Script];
        reply["SKILL_EXP_LIST"] = curve
            .Select((exp, index) => new Reply { ["LV"] = index + 1, ["EXP"] = exp })
            .ToArray();
        reply["SKILL_STATUS_LIST"] = skill
            .Levels.Select((level, index) => StatusRow(skill, level, index + 1))
            .ToArray();
        reply["PASSIVE_SKILL_ID"] = passive.Id;
        reply["PASSIVE_SKILL_TYPE"] = (int)passive.What;
        reply["PASSIVE_SKILL_SITUATION"] = (int)passive.When;
        reply["PASSIVE_SKILL_VALUE_TYPE"] = (int)passive.What;
        reply["PASSIVE_SKILL_VALUE_ADD"] = passive.Add;
        reply["PASSIVE_SKILL_VALUE_RATIO"] = passive.Ratio;
        reply["PASSIVE_SKILL_DETAIL"] = passive.Detail;
        return reply;
    }

    static Reply StatusRow(ActiveSkill skill, SkillLevel level, int number) =>
        new()
        {
            ["SKILL_ID"] = skill.Id,
            ["LV"] = number,
            ["NEED_SP"] = level.Sp,
            ["ARG_S1"] = skill.Detail,
            ["ARG1"] = level.Arg(0),
            ["ARG2"] = level.Arg(1),
            ["ARG3"] = level.Arg(2),
        };
}
