namespace Lumo;

public sealed partial class PuzzleStartData
{
    public enum DropSituation
    {
        DEFAULT = 1,
        FEVER = 2,

        /// <summary>Close to losing a versus play.</summary>
        PINCH = 3,
    }

    void ReadTables(DBResult r)
    {
        BombTimeList = Read("BOMB_TIME", row => new BombTimeData(Chain(row), Seconds(row)));
        BombTimeUnionBonusList = Read("BOMB_TIME_UNION_BONUS", row => new BombTimeUnionBonusData(
            Union(row),
            Seconds(row)
        ));
        ComboTimeList = Read("COMBO_TIME", row => new ComboTimeData(row.GetValue("COMBO_COUNT", 0), Seconds(row)));
        ItemDropList = Read("EXTRA_ITEM_DROP", Drop);
        UnionSecondCoinList = Read("UNION_SECOND_COIN", row => new UnionSecondCoinData(Union(row), Coin(row)));
        ExplodeSecondCoinList = Read("EXPLODE_SECOND_COIN", row => new ExplodeSecondCoinData(Chain(row), Coin(row)));

        List<T> Read<T>(string key, Func<DBResult, T> read) => [.. r.GetRows(key).Select(read)];
        static int Chain(DBResult row) => row.GetValue("CHAIN_COUNT", 0);
        static int Union(DBResult row) => row.GetValue("UNION_COUNT", 0);
        static int Coin(DBResult row) => row.GetValue("COIN", 0);
        static float Seconds(DBResult row) => row.GetThousandths("TIME_LEFT");
        static ExtraItemDropData Drop(DBResult row) =>
            new(
                (DropSituation)row.GetValue("SITUATION", 0),
                Chain(row),
                row.GetValue("CHARACTER_ID", 0),
                row.GetValue("DROP_RATIO", 0)
            );
    }

    /// <summary>The fuse of a chain of so many bombs, in seconds.</summary>
    public sealed record BombTimeData(int ChainCount, float TimeLeft);

    /// <summary>The seconds that a union of so many pieces adds to its bomb's fuse.</summary>
    public sealed record BombTimeUnionBonusData(int UnionCount, float TimeLeft);

    /// <summary>The seconds within which the next union keeps the combo, from this count on.</summary>
    public sealed record ComboTimeData(int ComboCount, float TimeLeft);

    /// <summary>The chance, in thousandths, that a chain of so many bombs leaves an item.</summary>
    public sealed record ExtraItemDropData(DropSituation Situation, int ChainCount, int CharacterID, int DropRatio);

    /// <summary>The coins for the piece that makes a union this large.</summary>
    public sealed record UnionSecondCoinData(int UnionCount, int Coin);

    /// <summary>The coins for the bomb that makes an explosion this long.</summary>
    public sealed record ExplodeSecondCoinData(int ChainCount, int Coin);
}
