namespace Lumo;

public partial class MissionData
{
    /// <summary>A mission that runs out.</summary>
    public interface IMissionLimitTime
    {
        /// <summary>Negative once the limit has passed.</summary>
        TimeSpan TimeLeft { get; }
    }

    public abstract class MissionBase
    {
        /// <summary>How far the player has come towards <see cref="ClearValue"/>.</summary>
        public long Value { get; set; }
        public MissionConditionsType ConditionsType { get; set; }
        public long ClearValue { get; set; }
        public string Detail { get; set; } = "";
        public MissionIncentive[] IncentiveList { get; set; } = [];

        public virtual void SetData(DBResult r)
        {
            Value = r.GetValue("VALUE", 0L);
            ConditionsType = r.GetEnumValue("CONDITIONS_TYPE", MissionConditionsType.CONDITIONS_TYPE_NONE);
            ClearValue = r.GetValue("CLEAR_VALUE", 0L);
            Detail = r.GetValue("DETAIL", "");
            IncentiveList = ReadIncentives(r);
        }
    }

    /// <summary>What normal and character missions share.</summary>
    public abstract class TimedMission : MissionBase, IMissionLimitTime
    {
        DateTime _limitTime;

        /// <summary>What was left when the reply was read.</summary>
        public int TimeLeftSeconds { get; private set; }

        public TimeSpan TimeLeft => _limitTime - Time.Date;

        public override void SetData(DBResult r)
        {
            base.SetData(r);
            TimeLeftSeconds = r.GetValue("TIME_LEFT_SECONDS", 0);
            _limitTime = Time.Date.AddSeconds(TimeLeftSeconds);
        }
    }

    public sealed class NormalMission : TimedMission
    {
        public MissionType MissionType { get; set; } = MissionType.TYPE_NORMAL;
        public MissionStatus Status { get; set; }

        public override void SetData(DBResult r)
        {
            base.SetData(r);
            MissionType = r.GetEnumValue("MISSION_TYPE", MissionType.TYPE_NORMAL);
            Status = r.GetEnumValue("STATUS", MissionStatus.STATUS_NONE);
        }
    }

    public sealed class CharacterMission : TimedMission
    {
        public int CharacterID { get; set; }

        public override void SetData(DBResult r)
        {
            base.SetData(r);
            CharacterID = r.GetValue("CHARACTER_ID", 0);
        }
    }

    public sealed class PanelMission : MissionBase
    {
        public int PanelID { get; set; }
        public MissionStatus Status { get; set; }

        public override void SetData(DBResult r)
        {
            base.SetData(r);
            PanelID = r.GetValue("PANEL_ID", 0);
            Status = r.GetEnumValue("STATUS", MissionStatus.STATUS_NONE);
        }
    }

    public sealed class TutorialMission : MissionBase
    {
        public int TutorialMissionID { get; set; }
        public MissionStatus Status { get; set; }

        public override void SetData(DBResult r)
        {
            base.SetData(r);
            TutorialMissionID = r.GetValue("TUTORIAL_MISSION_ID", 0);
            Status = r.GetEnumValue("STATUS", MissionStatus.STATUS_NONE);
        }
    }

    /// <summary>One sheet of panels.</summary>
    public sealed class PanelMissionInfo
    {
        public int SheetID { get; set; }

        /// <summary>A panel's number is its index here.</summary>
        public PanelMission[] PanelMissionList { get; set; } = [];

        /// <summary>What clearing the whole sheet brings.</summary>
        public MissionIncentive[] IncentiveList { get; set; } = [];
        public bool IsCleared { get; set; }

        /// <summary>Some panel has progress.</summary>
        public bool IsStarted { get; set; }

        public void SetData(DBResult r)
        {
            SheetID = r.GetValue("SHEET_ID", 0);
            PanelMissionList = ReadMissions(r, "PANEL_LIST", PanelMissionList);
            IsStarted = PanelMissionList.Any(static panel => panel.Value > 0);
            IncentiveList = ReadIncentives(r);
            IsCleared = r.GetValue("IS_CLEAR", 0) != 0;
        }
    }

    /// <summary>One reward of a mission.</summary>
    public sealed class MissionIncentive
    {
        public string Name { get; set; } = "";

        /// <summary>One of <see cref="ResourceManager.ObjectType"/>.</summary>
        public int ObjectType { get; set; }
        public int ObjectID { get; set; }
        public int Amount { get; set; }
        public int EXP { get; set; }
        public int SkillEXP { get; set; }
        public string Detail { get; set; } = "";

        public void SetData(DBResult r)
        {
            (Name, Detail) = (r.GetValue("NAME", ""), r.GetValue("DETAIL", ""));
            (ObjectType, ObjectID, Amount) = r.GetReward();
            (EXP, SkillEXP) = (r.GetValue("EXP", 0), r.GetValue("SKILL_EXP", 0));
        }
    }
}
