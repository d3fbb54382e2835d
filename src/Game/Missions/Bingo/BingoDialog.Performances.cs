namespace Lumo;

// The stamp on a cleared cell, each line that it completes with its reward, and the full card.
public sealed partial class BingoDialog
{
    const float PauseSeconds = 1;
    const float StampSeconds = 1.5f;

    const string StampSound = "se_bingo_stamp";
    const string LineSound = "se_bingo_line";
    const string CallSound = "se_bingo_call";
    const string CompleteSound = "se_bingo_complete";

    static readonly string[] Sounds = [StampSound, LineSound, CallSound, CompleteSound, AppDefine.SE.MISSION_CLEAR];

    /// <summary>The cells of the lines 1 to 8: cell n is bit 9 − n.</summary>
    static readonly int[] LineMasks =
    [
        0b111_000_000,
        0b000_111_000,
        0b000_000_111,
        0b100_100_100,
        0b010_010_010,
        0b001_001_001,
        0b001_010_100,
        0b100_010_001,
    ];

    /// <summary>Plays the calls over the card: "BingoLine0" to "BingoLine8", and "AllClear".</summary>
    public Animator BaseAnimator { get; set; } = null!;

    /// <summary>The strokes through the lines, in the order of their numbers.</summary>
    public SceneObject[] Lines { get; set; } = [];

    /// <returns>The line's number from 1, or 0 for a mask that is no line.</returns>
    public static int BingoBitMapper(int bit) => Array.IndexOf(LineMasks, bit) + 1;

    /// <summary>Stamps the cell that has just been cleared, and goes on to the lines that wait.</summary>
    public IEnumerator<Wait> OnOneBingoMissionClearPerfromance()
    {
        SwitchAllButton(set: false);
        _center.Object.Hide();
        yield return Wait.RealSeconds(PauseSeconds);
        Cells[Bingo.CurrentClearBingo - 1].Animator.SetTrigger("MissionClear");
        SoundManager.Inst.PlaySE(StampSound);
        yield return Wait.RealSeconds(StampSeconds);
        AchievementKpiData.Send(static record => record.SetDataForBeginnerBingo(Bingo.CurrentClearBingo));
        Bingo.CurrentClearBingo = 0;
        if (Bingo.IsGoingToShowBonusDialog)
            yield return Start(ShowBonusDialog());
        _center.Object.Show();
        SwitchAllButton(set: true);
    }

    static int BitOf(int bingoID) => 1 << (9 - bingoID);

    /// <summary>Strikes through the lines that have been celebrated before.</summary>
    void ShowFinishedLines()
    {
        var cleared = Bingo.BingoList.Where(static cell => cell.Clear == 1).Sum(static cell => BitOf(cell.BingoID));
        foreach (var (index, mask) in LineMasks.Index())
            Lines[index].Active = (cleared & mask) == mask && !Bingo.BingoBonusList.Exists(b => b.BingoBit == mask);
    }

    IEnumerator<Wait> ShowBonusDialog()
    {
        var bonuses = Bingo.BingoBonusList;
        foreach (var bonus in bonuses)
        {
            yield return Start(OnBingoPerformanace(bonus.BingoBit));
            yield return OpenFromPackage<BingoBonusDialog>(_center, mode: null, popup => popup.Init(bonus));
        }
        (Bingo.IsGoingToShowBonusDialog, Bingo.BingoBonusList) = (false, []);
        if (bonuses.Exists(static bonus => bonus.BingoNum == LineMasks.Length))
            yield return Start(AllClearPerformance());
    }

    IEnumerator<Wait> OnBingoPerformanace(int bingoBit)
    {
        _center.Object.Hide();
        var line = BingoBitMapper(bingoBit);
        if (line > 0)
            yield return Start(BingoClearMissionsPerformance(line));
        yield return Wait.RealSeconds(PauseSeconds);
        BaseAnimator.SetTrigger($"BingoLine{line}");
        SoundManager.Inst.PlaySE(CallSound);
        yield return Wait.RealSeconds(PauseSeconds);
    }

    /// <summary>The line's three cells jump, and its stroke is drawn.</summary>
    IEnumerator<Wait> BingoClearMissionsPerformance(int line)
    {
        var cells = Cells.Where((_, index) => (LineMasks[line - 1] & BitOf(index + 1)) != 0).ToList();
        cells.ForEach(static cell => cell.Animator.SetTrigger("Bingo"));
        Lines[line - 1].Show();
        SoundManager.Inst.PlaySE(LineSound);
        yield return Wait.Frame;
        yield return new WaitForAnimation(cells[^1].Animator);
    }

    IEnumerator<Wait> AllClearPerformance()
    {
        _center.Object.Hide();
        yield return Wait.RealSeconds(PauseSeconds);
        Array.ForEach(Cells, static cell => cell.Animator.SetTrigger("Bingo"));
        BaseAnimator.SetTrigger("AllClear");
        SoundManager.Inst.PlaySE(CompleteSound);
        yield return Wait.Frame;
        yield return new WaitForAnimation(BaseAnimator);
        yield return Wait.RealSeconds(PauseSeconds);
        Bingo.IsBingoComplete = true;
        HomeManager.Inst?.HeaderController.DeleteBingoButtonWhenComplete();
    }
}
