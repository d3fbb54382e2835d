using static Lumo.PieceProfile;
using static Lumo.PuzzleStartData;

namespace Lumo;

public sealed partial class PuzzleDataAdapter
{
    /// <summary>The play's kinds of pieces, and the lotteries that choose among them.</summary>
    public sealed class PieceData
    {
        /// <summary>What the chances of items and event pieces are parts of.</summary>
        const int Certain = 1000;

        /// <summary>The characters of the board: the leader, then the others.</summary>
        public List<PieceProfile> List { get; } = [];

        /// <summary>Those of them that are drawn in this play.</summary>
        public List<PieceProfile> LotsList { get; } = [];
        public List<PieceProfile> ExtraItemList { get; private set; } = [];
        public List<PieceProfile> EventItemList { get; private set; } = [];

        /// <summary>The drawn kinds' scores together.</summary>
        public long TotalPieceScore { get; private set; }
        public int TotalPieceCount => LotsList.Count;

        /// <summary>The characters of the board by their numbers.</summary>
        public Dictionary<int, PieceProfile> Dict { get; private set; } = [];
        public PieceProfile Main { get; private set; } = new();

        /// <summary>The companion as such is never drawn: on the board it is one of the others.</summary>
        public PieceProfile Sub { get; private set; } = new();

        /// <summary>The items that a chain may leave, by the situation and the chain's length.</summary>
        public Dictionary<DropSituation, Dictionary<int, List<ExtraItemDropData>>> ExtraItemDropMatrix { get; } = [];

        /// <summary>Builds the kinds. None is drawn until <see cref="SetLotsTypeCount"/> has said how many.</summary>
        public void Init(PuzzleStartData startData)
        {
            var cast = startData.Character;
            Main = KindOf(cast.Main, NUMBER_MAIN, -NUMBER_MAIN);
            Sub = KindOf(cast.Sub, NUMBER_SUB, -NUMBER_SUB);
            List.Clear();
            List.Add(Main);
            var number = NUMBER_OHTERS_FIRST;
            foreach (var other in cast.OtherList)
                List.Add(KindOf(other, number, -number++));
            Dict = List.ToDictionary(static kind => kind.Number);
            ExtraItemList = cast.ExtraItemList.ConvertAll(item => KindOf(item, item.ID, -number));
            EventItemList = cast.EventItemList.ConvertAll(item => KindOf(item, item.ID, -number - 1));
            EventItemList.ForEach(static kind => kind.IsEvent = true);
            GroupDrops(startData.ItemDropList);
            SetLotsTypeCount(0);

            PieceProfile KindOf(CharacterData character, int pieceNumber, int sortingOrder) =>
                new PieceProfile().Init(
                    pieceNumber,
                    cast.Main,
                    cast.Sub,
                    character,
                    startData.Puzzle.BaseScript,
                    sortingOrder
                );
        }

        /// <summary>Lets the first so many characters be drawn.</summary>
        public void SetLotsTypeCount(int typeCount)
        {
            LotsList.Clear();
            LotsList.AddRange(List.Take(typeCount));
            TotalPieceScore = LotsList.Sum(static kind => (long)kind.Score);
        }

        public bool ContainsLotsNumber(int number) => Contains(LotsList, number);

        public bool ContainsExtraNumber(int number) =>
            Contains(ExtraItemList, number) || Contains(EventItemList, number);

        /// <summary>A character, by the kinds' weights; the leader if none has any.</summary>
        public PieceProfile DrawLots()
        {
            var total = 0;
            foreach (var kind in LotsList)
                total += kind.CreateRatio;
            return Draw(LotsList, total, static kind => kind.CreateRatio) ?? Main;
        }

        /// <summary>The event piece that falls in place of a character, if any.</summary>
        /// <param name="downRatio">Makes the pieces so many times rarer.</param>
        public PieceProfile? DrawLotsEventItem(int downRatio) =>
            Draw(EventItemList, downRatio * Certain, static kind => kind.CreateRatio);

        /// <summary>The item that a chain of so many bombs leaves in the running play, if any.</summary>
        public PieceProfile? DrawLotsExtraItem(int chainCount, bool isForceDrop)
        {
            var situation = ChooseSituation(Play.MultiPlay.IsPinch, Play.Fever.IsFever);
            return DrawLotsExtraItem(Play.Settings, situation, chainCount, isForceDrop);
        }

        /// <param name="isForceDrop">Leaves out the chance that nothing drops.</param>
        public PieceProfile? DrawLotsExtraItem(
            PuzzleSettings settings,
            DropSituation situation,
            int chainCount,
            bool isForceDrop
        )
        {
            if (!settings.IsExtraItem || !ExtraItemDropMatrix[situation].TryGetValue(chainCount, out var rows))
                return null;
            if (!settings.IsChargeAttackPointByExtraItem)
                rows.RemoveAll(static row =>
                    (ExtraItemID)row.CharacterID is >= ExtraItemID.ATTACK1 and <= ExtraItemID.ATTACK5
                );
            var range = isForceDrop ? rows.Sum(static row => row.DropRatio) : Certain;
            var drop =
                range == 0
                    ? rows.Find(static row => row.CharacterID == (int)ExtraItemID.TIME)
                    : Draw(rows, range, static row => row.DropRatio);
            return drop is null ? null : ExtraItemList.Find(item => item.ID == drop.CharacterID);
        }

        /// <summary>The most pressing situation that has drops of its own.</summary>
        public DropSituation ChooseSituation(bool isPinch, bool isFever) =>
            isPinch && ExtraItemDropMatrix[DropSituation.PINCH].Count > 0 ? DropSituation.PINCH
            : isFever && ExtraItemDropMatrix[DropSituation.FEVER].Count > 0 ? DropSituation.FEVER
            : DropSituation.DEFAULT;

        /// <summary>Lays the weights end to end and draws a point within the range; none if it lies behind them.</summary>
        static T? Draw<T>(List<T> candidates, int range, Func<T, int> weight)
            where T : class
        {
            var point = Luck.Rules.Next(Math.Max(range, 0));
            foreach (var candidate in candidates)
            {
                point -= weight(candidate);
                if (point < 0)
                    return candidate;
            }
            return null;
        }

        static bool Contains(List<PieceProfile> kinds, int number)
        {
            foreach (var kind in kinds)
            {
                if (kind.Number == number)
                    return true;
            }
            return false;
        }

        void GroupDrops(List<ExtraItemDropData> drops)
        {
            foreach (var situation in Enum.GetValues<DropSituation>())
            {
                ExtraItemDropMatrix[situation] = drops
                    .Where(drop => drop.Situation == situation)
                    .GroupBy(static drop => drop.ChainCount)
                    .ToDictionary(static rows => rows.Key, static rows => rows.ToList());
            }
        }
    }
}
