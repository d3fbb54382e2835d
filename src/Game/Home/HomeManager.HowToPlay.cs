namespace Lumo;

public sealed partial class HomeManager
{
    /// <summary>The step of a player who has read the pages instead of taking the lessons.</summary>
    const int StepAfterReading = 100;

    /// <summary>Each page's picture, and the step of the lesson that its play button repeats.</summary>
    static readonly (string Package, string Asset, int? Lesson)[] HowToPlayPages =
    [
        ("tutorial_0010", "tutorial_0012", 10),
        ("tutorial_0020", "tutorial_0020", 20),
        ("tutorial_0040", "tutorial_0040", 40),
        ("tutorial_0050", "tutorial_0050", null),
        ("tutorial_0060", "tutorial_0060", null),
        ("tutorial_0070", "tutorial_0070", null),
        ("tutorial_0080", "tutorial_0080", null),
        ("tutorial_0090", "tutorial_0090", null),
    ];

    /// <summary>The pages that explain a play.</summary>
    /// <param name="howToPlayStep">The lesson whose page is shown first; any other number shows the first page.</param>
    public IEnumerator<Wait> OpenTutorialDialog(int howToPlayStep)
    {
        using var busy = new Busy();
        List<TutorialPage> pages = [];
        foreach (var (package, asset, _) in HowToPlayPages)
        {
            pages.Add(TutorialPage.Create());
            yield return Start(pages[^1].Load(package, asset));
        }
        yield return new HomeDialog { Center = FooterEntry.Back }.Open<HowToPlayDialog>(HowToPlayDialog.PATH, dialog =>
        {
            foreach (var (page, (_, _, lesson)) in pages.Zip(HowToPlayPages))
                dialog.AddContent(page.Object, lesson is { } step ? () => Repeat(step) : null);
            dialog.SetPage(Math.Max(0, Array.FindIndex(HowToPlayPages, page => page.Lesson == howToPlayStep)));
        });
        yield return Start(SetTutorialStep());

        void Repeat(int lesson) => TutorialManager.ChangePuzzleScene(lesson, isSequential: false, CoverSeconds);
    }

    /// <summary>Moves a player on who has not begun the tutorial.</summary>
    public IEnumerator<Wait> SetTutorialStep()
    {
        if (Data.User.TutorialStep <= 0)
            yield return ServerCall.Send(NetManager.Inst.Home.SetTutorialStep(StepAfterReading));
    }
}
