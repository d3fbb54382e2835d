/*
 * Reads how a play changed an event's boss and the items held for it. SetData gets the event's map
 * from EventMissionData, takes the items from two maps nested in it and the boss's own values from
 * the map itself, then leaves levels and prizes to the base class. A number that the reply lacks
 * becomes 0 and a flag becomes false.
 */
namespace Lumo;

public sealed partial class PuzzleEndData
{
    /// <summary>An event's boss, and the three kinds of keys that a try at it costs.</summary>
    public sealed class EventBossData : EventStageData<EventBossData>
    {
        const int ItemKinds = 3;

        /// <summary>
        /// Index 0 belongs to the kind that the reply numbers 1, and the other three arrays keep
        /// the same order.
        /// </summary>
        public int[] PreviousItemAmounts { get; set; } = new int[ItemKinds];
        public int[] CurrentItemAmounts { get; set; } = new int[ItemKinds];
        public int[] PreviousNeedItemAmounts { get; set; } = new int[ItemKinds];
        public int[] CurrentNeedItemAmounts { get; set; } = new int[ItemKinds];

        /// <summary>The items that can be sent to friends.</summary>
        public int PreviousSendItemAmount { get; set; }
        public int CurrentSendItemAmount { get; set; }
        public int CharacterID { get; set; }
        public int PreviousHP { get; set; }
        public int CurrentHP { get; set; }
        public int PreviousHPMax { get; set; }
        public int CurrentHPMax { get; set; }
        public bool IsLVUp { get; set; }
        public bool IsAllClear { get; set; }

        public override EventBossData SetData(DBResult r)
        {
            (PreviousItemAmounts, PreviousNeedItemAmounts, PreviousSendItemAmount) = ReadItems(
                r.GetMap("PREVIOUS_ITEMS")
            );
            (CurrentItemAmounts, CurrentNeedItemAmounts, CurrentSendItemAmount) = ReadItems(r.GetMap("CURRENT_ITEMS"));
            CharacterID = r.GetValue("CHARACTER_ID", 0);
            PreviousHP = r.GetValue("PREVIOUS_HP", 0);
            CurrentHP = r.GetValue("CURRENT_HP", 0);
            PreviousHPMax = r.GetValue("PREVIOUS_HP_MAX", 0);
            CurrentHPMax = r.GetValue("CURRENT_HP_MAX", 0);
            IsLVUp = r.GetValue("IS_LV_UP", 0) == 1;
            IsAllClear = r.GetValue("ALL_CLEAR", 0) == 1;
            return base.SetData(r);
        }

        /// <summary>
        /// Both nested maps use the same key names, so one reader serves the state before and after
        /// the play.
        /// </summary>
        static (int[] Held, int[] Needed, int ToSend) ReadItems(DBResult items)
        {
            return (Numbered("ITEM_AMOUNT"), Numbered("NEED_POINT"), items.GetValue("SEND_ITEM_AMOUNT", 0));

            // Appends 1 to 3 to the key, as in ITEM_AMOUNT1, and gives three numbers in any case,
            // with 0 for an absent key.
            int[] Numbered(string key) =>
                [.. Enumerable.Range(1, ItemKinds).Select(n => items.GetValue($"{key}{n}", 0))];
        }
    }
}
