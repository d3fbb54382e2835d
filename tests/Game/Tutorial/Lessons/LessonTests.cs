using Xunit;

namespace Game.Tests;

public sealed class LessonTests
{
    [Theory]
    [InlineData(10)]
    public void A_lesson_can_be_taken_again_alone(int step)
    {
        using var lesson = Lesson.Start(step);
        lesson.FollowUntil(static () => HomeManager.Inst is not null);
    }
}
