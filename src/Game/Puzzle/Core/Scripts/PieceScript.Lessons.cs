/*
 * Lets a script steer a lesson through TutorialPuzzleManager: it opens the lesson or a how-to-play
 * dialog, and places or clears the mask over a target. Execute asks IsForLessons first, so these
 * methods are reached in tutorials.
 */
using System.Numerics;

namespace Lumo;

// The commands of lessons. In other plays they do nothing.
public sealed partial class PieceScript
{
    /// <summary>A mask's status above this is given with a place on the screen instead of a cell.</summary>
    const int MaskOnScreen = 10;

    static TutorialPuzzleManager Lesson => TutorialPuzzleManager.Inst ?? throw Lacks("play", "lesson");

    static bool IsForLessons(Command command) =>
        command is Command.TUTORIAL_START or Command.TUTORIAL_DIALOG_START or Command.TUTORIAL_TARGET_MASK;

    void OpenLesson(CommandLine line) => Lesson.Open(forceReadyGo: Int(line, 1) != 0);

    static void OpenHowToPlay(CommandLine line) => Lesson.OpenHowToPlayDialog(line.Args[1], line.Args[2]);

    void PointAtTarget(CommandLine line, PiecePlaceKey cell)
    {
        // The status and the word count choose the form together. The form table allows 1 to 5
        // words, so wrong pairings are caught here.
        switch (Int(line, 1), line.Count)
        {
            case (< 1, 1):
                Lesson.ClearTargetMask();
                break;
            // Status 13 sets status 3 at the x and y of words 2 and 3. Width and height come both
            // or not at all, hence 3 or 5 words.
            case (var status and > MaskOnScreen, 3 or 5):
                SetMask(status - MaskOnScreen, new Vector2(Float(line, 2), Float(line, 3)), sizeWord: 4);
                break;
            // Here one path replaces x and y, so the size begins a word earlier.
            case (var status and >= 1 and <= MaskOnScreen, 2 or 4):
                var target = Text2PlaceKey(line.Args[2], cell);
                SetMask(status, TutorialPuzzleManager.PlaceOnScreen(target), sizeWord: 3);
                break;
            default:
                throw new ScriptException(CountError);
        }

        void SetMask(int status, Vector2 place, int sizeWord) =>
            Lesson.SetTargetMask(
                status,
                place.X,
                place.Y,
                Float(line, sizeWord, absent: -1),
                Float(line, sizeWord + 1, absent: -1)
            );
    }
}
