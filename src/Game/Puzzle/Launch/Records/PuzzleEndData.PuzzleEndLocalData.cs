/*
 * Carries a play's client-side figures and derives the lottery pieces from its characters.
 * PuzzleEndData.SetData puts a fresh object in LocalData, so the figures have to be filled in
 * after that call or they are lost.
 */
namespace Lumo;

public sealed partial class PuzzleEndData
{
    /// <summary>The figures of a play that only the client knows. They go into the analytics.</summary>
    public sealed class PuzzleEndLocalData
    {
        public PuzzleStatus Status { get; set; } = new();
        public CharacterData CharacterMain { get; set; } = new();
        public CharacterData CharacterSub { get; set; } = new();
        public List<CharacterData> CharacterOtherList { get; set; } = [];
        public int UseSkillCount { get; set; }
        public int MaxComboCount { get; set; }
        public int FeverCount { get; set; }
        public float AverageComboCount { get; set; }
        public bool IsTimeExtended { get; set; }
        public int ExtraItemTimeUsedCount { get; set; }
        public int ExtraItemCoinUsedCount { get; set; }
        public int ExtraItemScoreUsedCount { get; set; }
        public int TotalErasePieceCount { get; set; }
        public float AveragePieceScore { get; set; }

        /// <summary>
        /// Piece 1 is the sub character, and pieces 2 to 4 are the first three entries of
        /// CharacterOtherList; the IDs below follow the same order.
        /// </summary>
        public bool HasLotteryPiece1 => CharacterSub.IsOwner;
        public bool HasLotteryPiece2 => Other(0)?.IsOwner ?? false;
        public bool HasLotteryPiece3 => Other(1)?.IsOwner ?? false;
        public bool HasLotteryPiece4 => Other(2)?.IsOwner ?? false;
        public int LotteryCharacterID1 => CharacterSub.ID;
        public int LotteryCharacterID2 => Other(0)?.ID ?? 0;
        public int LotteryCharacterID3 => Other(1)?.ID ?? 0;
        public int LotteryCharacterID4 => Other(2)?.ID ?? 0;

        /// <summary>
        /// Gives null past the end of the list, which the properties above turn into false or 0.
        /// With one other character, pieces 3 and 4 are thus not owned and have ID 0.
        /// </summary>
        CharacterData? Other(int index) => CharacterOtherList.ElementAtOrDefault(index);
    }
}
