namespace Server.Master;

public sealed partial class MasterData
{
    public PresentRules Presents => field ??= ReadPresents();

    PresentRules ReadPresents()
    {
        var file = Open<PresentRules>("presents.json");
        file.CheckIds(file.Content.GiftCharacters, ".giftCharacters", Characters.ContainsKey);
        return file.Content;
    }
}
