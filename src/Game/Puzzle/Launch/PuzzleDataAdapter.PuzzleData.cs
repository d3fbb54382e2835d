using static Lumo.PuzzleStartData;

namespace Lumo;

public sealed partial class PuzzleDataAdapter
{
    /// <summary>The start record's tables, by the counts that the play looks up.</summary>
    public sealed class PuzzleData
    {
        public float MinBombTimeLeft { get; private set; }
        public float MaxBombTimeLeft { get; private set; }
        public float MaxBombTimeLeftUnionBonus { get; private set; }
        public Dictionary<int, BombTimeData> BombTimeDict { get; private set; } = [];
        public Dictionary<int, BombTimeUnionBonusData> BombTimeUnionBonusDict { get; private set; } = [];
        public Dictionary<int, UnionSecondCoinData> UnionSecondCoinDict { get; private set; } = [];
        public Dictionary<int, ExplodeSecondCoinData> ExplodeSecondCoinDict { get; private set; } = [];

        public void Init(PuzzleStartData startData)
        {
            var (fuses, bonuses) = (startData.BombTimeList, startData.BombTimeUnionBonusList);
            MinBombTimeLeft = fuses.Select(static row => row.TimeLeft).DefaultIfEmpty(float.MaxValue).Min();
            MaxBombTimeLeft = fuses.Select(static row => row.TimeLeft).DefaultIfEmpty().Max();
            MaxBombTimeLeftUnionBonus = bonuses.Select(static row => row.TimeLeft).DefaultIfEmpty().Max();
            BombTimeDict = ByCount(fuses, static row => row.ChainCount);
            BombTimeUnionBonusDict = ByCount(bonuses, static row => row.UnionCount);
            UnionSecondCoinDict = ByCount(startData.UnionSecondCoinList, static row => row.UnionCount);
            ExplodeSecondCoinDict = ByCount(startData.ExplodeSecondCoinList, static row => row.ChainCount);
        }

        static Dictionary<int, T> ByCount<T>(List<T> rows, Func<T, int> count) =>
            rows.DistinctBy(count).ToDictionary(count);
    }
}
