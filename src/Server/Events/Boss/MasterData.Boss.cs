namespace Server.Master;

public sealed partial class MasterData
{
    public BossTable Boss => field ??= ReadBoss();

    BossTable ReadBoss()
    {
        var file = OpenEvent<BossTable>("boss.json");
        CheckCharacter(file, (BossTable boss) => boss.Character, ".character");
        CheckBoardItems(file);
        file.CheckAll<BossStage>(stage => IsSpan(stage.Pause), ".pause", "the least, from 1, comes before the most");
        file.CheckAll<BossStage>(stage => IsSpan(stage.Hits), ".hits", "the least, from 1, comes before the most");
        return file.Content;

        static bool IsSpan(int[] ends) => ends is [>= 1 and var least, var most] && least <= most;
    }
}
