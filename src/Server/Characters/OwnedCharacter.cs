using System.Text.Json.Serialization;

namespace Server.Features;

/// <summary>A character that the player owns.</summary>
public sealed class OwnedCharacter
{
    const int MaxSatiety = 100;

    [JsonPropertyName("i")]
    public int Id { get; set; }

    [JsonPropertyName("x")]
    public int Exp { get; set; }

    /// <summary>How many level caps were released.</summary>
    [JsonPropertyName("c")]
    public int Released { get; set; }

    [JsonPropertyName("s")]
    public int SkillExp { get; set; }

    [JsonPropertyName("p")]
    public int Intimacy { get; set; }

    [JsonPropertyName("n")]
    public bool IsNew { get; set; }

    /// <summary>A favourite, which is often in the room.</summary>
    [JsonPropertyName("h")]
    public bool IsFavourite { get; set; }

    /// <summary>The last day on which stroking it raised its intimacy.</summary>
    [JsonPropertyName("t"), JsonConverter(typeof(ShortDay))]
    public DateOnly Stroked { get; set; }

    /// <summary>When it will be hungry again: its satiety falls by one a minute.</summary>
    [JsonPropertyName("f"), JsonConverter(typeof(ShortTime))]
    public DateTime HungryAt { get; set; }

    /// <summary>A character with the caps below its level released. A level beyond the last cap stands for that cap's.</summary>
    public static OwnedCharacter AtLevel(int id, int level, Levels levels) =>
        new()
        {
            Id = id,
            Exp = Levels.StartOf(levels.Character, Math.Min(level, levels.Caps[^1].Level)),
            Released = levels.Caps.SkipLast(1).Count(cap => cap.Level < level),
        };

    public LevelCap Cap(Levels levels) => levels.Caps[Math.Min(Released, levels.Caps.Length - 1)];

    public bool HasLastCap(Levels levels) => Released >= levels.Caps.Length - 1;

    public int Level(Levels levels) => Math.Min(Levels.Reached(levels.Character, Exp), Cap(levels).Level);

    /// <summary>Experience ends at the cap: what comes in beyond it is lost.</summary>
    public void Grow(int exp, Levels levels) =>
        Exp = (int)Math.Min((long)Exp + exp, Math.Max(Exp, levels.Character[Cap(levels).Level - 1]));

    public int SkillLevel(MasterData master) => Levels.Reached(master.SkillCurve(Id), SkillExp);

    /// <summary>The skill experience that its last level still lacks.</summary>
    public int MissingSkillExp(MasterData master) => Math.Max(master.SkillCurve(Id)[^1] - SkillExp, 0);

    public void GrowSkill(int exp, MasterData master) => SkillExp += Math.Min(exp, MissingSkillExp(master));

    public int Satiety(DateTime now) => (int)Math.Clamp(Math.Ceiling((HungryAt - now).TotalMinutes), 0, MaxSatiety);

    public void Eat(int satiety, DateTime now) =>
        HungryAt = now.AddMinutes(Math.Min(Satiety(now) + satiety, MaxSatiety));
}
