using Xunit;

namespace Game.Tests;

public sealed class LessonScriptTests : IDisposable
{
    /// <summary>Scripts whose last line is wrong, and a part of what is said of it.</summary>
    static readonly (string Script, string Complaint)[] Mistakes =
    [
        ("---TUTORIAL|$_APP.MESAGE = 'はい'", "存在しません"),
        ("---TUTORIAL|INTERRUPT $_APP.IS_BOMB == 1", "IS_BOMB"),
        ("---TUTORIAL|TUTORIAL_TARGET_MASK 1", "パラメータ数"),
        ("---TUTORIAL|TUTORIAL_DIALOG_START tutorial_0010 tutorial_0099", "no page"),
    ];

    readonly Lesson _lesson = Lesson.Start(step: 10);

    public LessonScriptTests() => FramesUntil(static () => Scripting.Pieces().Count > 0);

    public void Dispose() => _lesson.Dispose();

    [Fact]
    public void The_lessons_scripts_have_no_mistakes() =>
        ScriptChecker.CheckFolder("content/templates/Screens/Puzzle/Tutorial");

    [Fact]
    public void A_mistake_in_a_lesson_is_named_with_file_and_line()
    {
        AllowError("tutorial_0099");
        Assert.All(Mistakes, static wrong => ScriptChecker.CheckMistake(wrong.Script, wrong.Complaint));
    }
}
