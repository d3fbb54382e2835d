namespace Server.Features;

/// <summary>Begins the day's wish of a character, and lets wishes lapse when their time is over.</summary>
sealed class CharacterWishes : ICatchUp
{
    /// <summary>False if the day has had its wish, or this character's last one is still running.</summary>
    public static bool TryBegin(Call call, int character)
    {
        var (log, tables) = (call.Player.Missions, call.Master.Missions);
        var isDue = call.Player.TutorialStep >= TutorialSteps.Free && call.Today.IsNewSince(log.WishDay);
        if (!isDue || log.Wishes.Exists(wish => wish.Character == character && IsOpen(wish)))
            return false;
        log.WishDay = call.Today;
        log.Wishes.RemoveAll(wish => wish.Character == character);
        log.Wishes.Add(
            new()
            {
                Character = character,
                Mission = Chance.Pick(tables.Wishes, character, call.Today.DayNumber).Id,
                Until = call.Now.AddHours(tables.WishHours),
            }
        );
        return true;

        bool IsOpen(CharacterWish wish) => wish.Value < tables.MissionOf(wish)!.Goal;
    }

    public void CatchUp(Call call)
    {
        var (wishes, tables) = (call.Player.Missions.Wishes, call.Master.Missions);
        wishes.RemoveAll(wish => wish.Until <= call.Now || tables.MissionOf(wish) is null);
        // A clock that has gone back must not make a wish last for days.
        var latest = call.Now.AddHours(tables.WishHours);
        foreach (var wish in wishes.Where(wish => wish.Until > latest))
            wish.Until = latest;
    }
}
