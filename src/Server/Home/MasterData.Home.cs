namespace Server.Master;

public sealed partial class MasterData
{
    public Home Home => field ??= ReadHome();

    Home ReadHome()
    {
        var file = Open<Home>("home.json");
        file.CheckIds(file.Content.Featured, ".featured", Characters.ContainsKey);
        return file.Content;
    }
}
