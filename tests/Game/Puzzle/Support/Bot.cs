using System.Numerics;

namespace Game.Tests;

/// <summary>A player who taps at an uneven pace, and fires the skill as soon as it is ready.</summary>
public abstract class Bot(float tapsPerSecond, int seed) : IPlayer
{
    /// <summary>How much a gap between two taps differs from the mean, at most.</summary>
    const float Unevenness = 0.4f;

    float _nextFrame;

    /// <summary>The bot's own chance, so that its whims don't change the board's lots.</summary>
    protected Random Random { get; } = new(seed);

    protected static PuzzleManager Play => PuzzleManager.Inst!;

    public Vector2? TapAt(int frame)
    {
        if (frame < _nextFrame || Play.IsSkillPause || Time.Scale == 0)
            return null;
        var point = ShownObject.PointToTouch(Play.Hierarchy.ButtonActiveSkill.Object) ?? Choose();
        if (point is not null)
            _nextFrame = frame + (1 + Unevenness * (2 * Random.NextSingle() - 1)) / (tapsPerSecond * FrameTime);
        return point;
    }

    /// <summary>The next tap; none to look again in the next frame.</summary>
    protected abstract Vector2? Choose();

    protected Vector2 Anywhere() => TestPlay.PointOf(TestPlay.Places[Random.Next(TestPlay.Places.Length)]);

    protected static Vector2? RefreshButton() =>
        ShownObject.PointToTouch(Play.Hierarchy.PuzzleUI.Need("ButtonRefresh"));
}
