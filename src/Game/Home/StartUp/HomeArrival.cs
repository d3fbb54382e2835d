namespace Lumo;

/// <summary>What the last scene has handed to home. A value of another type than the expected one counts as absent.</summary>
sealed class HomeArrival(IReadOnlyDictionary<string, object?> param)
{
    readonly bool _openMissionDialog = param.GetValueOrDefault("openMissionDialog") is true;

    /// <summary>What is shown before the room; none for a plain arrival.</summary>
    public AppDefine.DisplayMode? Mode { get; } =
        param.GetValueOrDefault("mode") switch
        {
            AppDefine.DisplayMode mode => mode,
            int number => (AppDefine.DisplayMode)number,
            _ => null,
        };

    public PuzzleEndData? PlayEnd { get; } = param.GetValueOrDefault("endData") as PuzzleEndData;
    public BattleEndData? BattleEnd { get; } = param.GetValueOrDefault("endData") as BattleEndData;

    /// <summary>What a lesson of the tutorial has cleared, and what is to follow it.</summary>
    public MissionData? ClearMission { get; } = param.GetValueOrDefault("clearMission") as MissionData;
    public int? HowToPlayStep { get; } = param.GetValueOrDefault("howToPlayStep") as int?;
    public bool OpensMissions => Mode == AppDefine.DisplayMode.TUTORIAL && _openMissionDialog;

    public bool IsFromPlay => Mode == AppDefine.DisplayMode.PUZZLE_RESULT;
}
