namespace Server.Features;

/// <summary>A friend who is worked out from a row of the tables and the time. Nothing of one is stored.</summary>
sealed class SimulatedFriend(FriendProfile profile, Call call) : IFriend
{
    const int WakesAt = 7;
    const int HoursAwake = 16;

    /// <summary>What a friend's character has gained along with each of its levels.</summary>
    const int SkillExpPerLevel = 2;
    const int IntimacyPerLevel = 450;

    public int UserId => profile.Id;

    public string Mid => profile.Mid;

    public string Name => profile.Name;

    public int Level => profile.Level;

    public int Leader => profile.Leader;

    public int Companion => profile.Companion;

    public int[] Room => profile.Room;

    public long Best => SimulatedScores.Best(profile);

    /// <summary>A time at which simulated friends are awake, for a number from 0 (morning) to 1 (night).</summary>
    public static DateTime WakingTime(DateOnly day, double part) =>
        day.ToDateTime(TimeOnly.MinValue).AddHours(WakesAt + HoursAwake * part);

    /// <summary>One of the friends who send hearts, the same for the same keys; none if nobody does.</summary>
    public static FriendProfile? PickGenerous(MasterData master, params ReadOnlySpan<long> keys) =>
        master.FriendProfiles.Values.Where(friend => friend.SendsHearts).ToArray() is [_, ..] generous
            ? Chance.Pick(generous, keys)
            : null;

    public OwnedCharacter? Find(int character) =>
        character == Leader ? Raised(character, profile.CharacterLevels[0])
        : character == Companion ? Raised(character, profile.CharacterLevels[1])
        : null;

    public long BestOfWeek(DateOnly monday) => SimulatedScores.BestOfWeek(profile, monday, call.Now);

    public bool TryLeaveGift() => true;

    /// <summary>
    /// Always accepted. An answer is an <see cref="IFriendHabit"/> that reads the sender's <see cref="FriendBond"/>.
    /// </summary>
    public bool TrySend(Reward present) => true;

    OwnedCharacter Raised(int character, int level)
    {
        var owned = OwnedCharacter.AtLevel(character, level, call.Master.Levels);
        owned.GrowSkill(level * SkillExpPerLevel, call.Master);
        owned.Intimacy = level * IntimacyPerLevel;
        return owned;
    }
}
