/*
 * Reads the event that a play counts for and sets up its special pieces or its boss. ReadEvent
 * replaces Event, then branches on the event's kind and, for boss events, on the play mode. Event
 * pieces are appended to Character.EventItemList, so Character has to be in place before ReadEvent
 * runs. Kinds without a branch get only their general values.
 */
using static Lumo.AppDefine;

namespace Lumo;

public sealed partial class PuzzleStartData
{
    void ReadEvent(DBResult block)
    {
        // A new object keeps values of an earlier event from lingering.
        Event = new() { EventID = block.GetValue("EVENT_ID", 0) };
        // Without a type, only the ID is kept and the defaults of EventData stand.
        if (!block.ContainsKey("EVENT_TYPE"))
            return;
        Event.EventType = (GameEventType)block.GetValue("EVENT_TYPE", 0);
        Event.EventMissionGoal = block.GetValue("EVENT_MISSION_GOAL", "");
        Event.EventTimeExtensionCheer = block.GetValue("EVENT_TIME_EXTENSION_CHEER", "");
        switch (Event.EventType)
        {
            case GameEventType.MAP or GameEventType.GAUGE:
                ReadEventPiece(block);
                break;
            // Comes before the other boss case, so a play against the boss reads the boss and
            // leaves the event characters alone.
            case GameEventType.BOSS when Common.Inst.PuzzleSetupInfo.PlayMode == PuzzleSetupInfo.PuzzlePlayMode.BOSS:
                // Boss is never null after this branch: if the record is missing, one with the
                // defaults of EventBossData is used.
                Event.Boss = block.GetRecord<EventBossData>("EVENT_BOSS") ?? new();
                break;
            // A boss event in any other play mode, where the reply may bring several event
            // characters instead of a boss.
            case GameEventType.BOSS when block.ContainsKey("EVENT_ITEM_CHARACTERS"):
                Character.EventItemList.AddRange(block.GetRecords<CharacterData>("EVENT_ITEM_CHARACTERS"));
                // Falls back to 3 on the board at once, whereas the other kinds keep the default
                // of 1.
                Event.EventCharacterDisplayMax = block.GetValue("EVENT_ITEM_CHARACTER_DISPLAY_MAX", 3);
                break;
        }
    }

    /// <summary>
    /// Without a piece it changes nothing, so EventCharacterReload stays at -1. With a piece, a
    /// missing HP or reload becomes 0 instead.
    /// </summary>
    void ReadEventPiece(DBResult block)
    {
        if (block.GetRecord<CharacterData>("EVENT_ITEM_CHARACTER") is not { } piece)
            return;
        Character.EventItemList.Add(piece);
        Event.EventCharacterHP = block.GetValue("EVENT_ITEM_CHARACTER_HP", 0);
        Event.EventCharacterReload = block.GetValue("EVENT_ITEM_CHARACTER_RELOAD", 0);
        // Passing the present value as the default keeps the limit at int.MaxValue, in effect
        // none, when the reply names no maximum.
        Event.EventCharacterMax = block.GetValue("EVENT_ITEM_CHARACTER_MAX", Event.EventCharacterMax);
    }

    /// <summary>The event that the play counts for; its ID is 0 outside events.</summary>
    public sealed class EventData
    {
        public int EventID { get; set; }
        public GameEventType EventType { get; set; }
        public string EventTimeExtensionCheer { get; set; } = "";
        public string EventMissionGoal { get; set; } = "";

        /// <summary>The blasts that an event piece takes.</summary>
        public int EventCharacterHP { get; set; }

        /// <summary>The pieces that fall between two event pieces; negative if these come by chance alone.</summary>
        public int EventCharacterReload { get; set; } = -1;

        /// <summary>The most event pieces in a play, and on the board at once.</summary>
        public int EventCharacterMax { get; set; } = int.MaxValue;
        public int EventCharacterDisplayMax { get; set; } = 1;

        /// <summary>Only in a play against the boss.</summary>
        public EventBossData? Boss { get; set; }
    }

    /// <summary>
    /// The boss as the play begins, distinct from the class of the same name in PuzzleEndData,
    /// which compares its state before and after.
    /// </summary>
    public sealed class EventBossData : BaseData<EventBossData>
    {
        public int HP { get; set; }
        public int MaxHP { get; set; }

        /// <summary>In whole seconds.</summary>
        public int MinAttackInterval { get; set; } = 1000;
        public int MaxAttackInterval { get; set; } = 1000;
        public int MinAttackHits { get; set; } = 1;
        public int MaxAttackHits { get; set; } = 1;
        public string AssetBundleName { get; set; } = "";
        public string AssetName { get; set; } = "";

        public override EventBossData SetData(DBResult r)
        {
            HP = r.GetValue("HP", 0);
            MaxHP = r.GetValue("HP_MAX", 0);
            // The reply gives milliseconds and the integer division drops the remainder, so 2500
            // becomes 2. A missing key gives 0, not the initial 1000, which survives only if
            // SetData is not called.
            MinAttackInterval = r.GetValue("ATTACK_INTERVAL_MIN", 0) / 1000;
            MaxAttackInterval = r.GetValue("ATTACK_INTERVAL_MAX", 0) / 1000;
            MinAttackHits = r.GetValue("ATTACK_HITS_MIN", 0);
            MaxAttackHits = r.GetValue("ATTACK_HITS_MAX", 0);
            AssetBundleName = r.GetValue("ASSET_BUNDLE", "");
            AssetName = r.GetValue("ASSET", "");
            return this;
        }
    }
}
