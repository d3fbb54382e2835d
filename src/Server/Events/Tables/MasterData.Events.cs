namespace Server.Master;

public sealed partial class MasterData
{
    public EventTables Events => field ??= ReadEvents();

    /// <summary>Opens a file of an event, and checks its prizes.</summary>
    MasterFile<T> OpenEvent<T>(string name)
        where T : notnull
    {
        var file = Open<T>(name);
        file.CheckAll<EventPrize>(prize => prize.NamesOneThing(), "", "a prize is one of thing, piece and guest");
        return file;
    }

    EventTables ReadEvents()
    {
        var file = OpenEvent<EventTables>("events.json");
        CheckCharacter(file, (EventTurn turn) => turn.Guest, ".guest");
        file.CheckAll<EventTurn>(turn => FurnitureSets.ContainsKey(turn.Set), ".set", "there is no such set");
        file.Check(Furniture.ContainsKey(file.Content.Grow.Background), ".grow.background", "there is no such piece");
        return file.Content;
    }
}
