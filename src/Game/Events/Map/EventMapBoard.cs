using System.Numerics;

namespace Lumo;

/// <summary>An event's map: its picture, the missions' points with the paths between them, and the leader on one of them.</summary>
public sealed class EventMapBoard : Component
{
    const string PointAsset = "point";
    const string LineAsset = "line";
    const string TreasureAsset = "treasure_m";
    const string WalkerTemplate = "Screens/Event/UserCharacter";

    const float CheerSeconds = 0.5f;
    const float AppearSeconds = 0.5f;

    /// <summary>The walker's speed is the square of its way by this: the farther the next point, the faster.</summary>
    const float SpeedDivisor = 60;

    static readonly Vector2 MapSize = new(675, 565);
    static readonly Vector2 TreasureOffset = new(0, 40);
    static readonly Vector2 WalkerOffset = new(0, 30);

    /// <summary>Points and treasures by their mission. Each has a child "Passed" for its look once that is cleared.</summary>
    readonly List<(int MissionID, SceneObject Mark)> _marks = [];
    List<EventMapPoint> _points = [];

    public SceneObject PictureRoot { get; set; } = null!;
    public SceneObject MapPointLineRoot { get; set; } = null!;
    public SceneObject MapPointRoot { get; set; } = null!;

    /// <summary>The leader's picture.</summary>
    public SceneObject Walker { get; private set; } = null!;

    public static string[] AssetsOf(EventDataMap map, EventPackage package) =>
        [PictureOf(map, package), PointAsset, LineAsset, TreasureAsset];

    public void Draw(EventDataMap map, EventPackage package)
    {
        _points = map.MapPointList;
        _marks.Clear();
        package.Replace(PictureOf(map, package), PictureRoot);
        MapPointLineRoot.DestroyChildren();
        MapPointRoot.DestroyChildren();
        foreach (var (from, to) in _points.Zip(_points.Skip(1)))
            AddLine(package, PlaceOf(from), PlaceOf(to));
        foreach (var point in _points)
            AddMark(package, PointAsset, point, Vector2.Zero)?.Name = $"Mission{point.MissionID:D4}";
        foreach (var point in _points.Where(static point => point.Treasure))
            AddMark(package, TreasureAsset, point, TreasureOffset);
        MarkPassed(map.MissionID);
        AddWalker(map.IsAlreadyCompleted ? map.MissionNum : map.MissionID);
    }

    /// <summary>Shows all before a mission as cleared.</summary>
    public void MarkPassed(int missionID)
    {
        foreach (var (id, mark) in _marks)
            mark.Find("Passed")?.Active = id < missionID;
    }

    /// <summary>The walker jumps for joy, twice: a trigger set during the first jump waits for its end.</summary>
    public IEnumerator<Wait> Cheer()
    {
        for (var time = 0f; time < CheerSeconds; time += Time.RealDelta)
        {
            Walker.Need<Animator>().SetTrigger("double_jump");
            yield return Wait.Frame;
        }
    }

    public IEnumerator<Wait> WalkTo(int missionID)
    {
        var (from, to) = (Walker.Place.AnchoredPosition, StandOf(missionID));
        var way = Vector2.Distance(from, to);
        var speed = way * way / SpeedDivisor;
        EventSounds.Play(EventSounds.Hop);
        for (var gone = 0f; gone < way; gone += speed * Time.RealDelta)
        {
            Walker.Need<Animator>().SetTrigger("jump");
            Walker.Place.AnchoredPosition = Vector2.Lerp(from, to, gone / way);
            yield return Wait.Frame;
        }
        Walker.Place.AnchoredPosition = to;
    }

    /// <summary>The walker turns up on a new map.</summary>
    public IEnumerator<Wait> Appear()
    {
        for (var time = 0f; time < AppearSeconds; time += Time.RealDelta)
        {
            Walker.Place.LocalScale = new(time / AppearSeconds, 1, 1);
            yield return Wait.Frame;
        }
        Walker.Place.LocalScale = Vector3.One;
    }

    /// <summary>From percent of the map to a place around its middle.</summary>
    static Vector2 PlaceOf(EventMapPoint point) => (point.Position / 100 - new Vector2(0.5f)) * MapSize;

    static string PictureOf(EventDataMap map, EventPackage package) =>
        $"event_{package.ID}_map_{Math.Max(map.MapBGID, 1):D4}";

    /// <summary>A mission that the map lacks is taken for its first.</summary>
    Vector2 StandOf(int missionID) =>
        (_points.Find(point => point.MissionID == missionID) ?? _points.FirstOrDefault()) is { } point
            ? PlaceOf(point) + WalkerOffset
            : Vector2.Zero;

    /// <summary>The line's picture stands upright.</summary>
    void AddLine(EventPackage package, Vector2 from, Vector2 to)
    {
        if (package.Create(LineAsset, MapPointLineRoot)?.Place is not { } line)
            return;
        var way = to - from;
        line.AnchoredPosition = (from + to) / 2;
        line.Size = line.Size with { Y = way.Length() };
        line.LocalAngles = new(0, 0, way.X == 0 ? 0 : float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)) + 90);
    }

    SceneObject? AddMark(EventPackage package, string asset, EventMapPoint point, Vector2 offset)
    {
        if (package.Create(asset, MapPointRoot) is not { } mark)
            return null;
        mark.Place.AnchoredPosition = PlaceOf(point) + offset;
        _marks.Add((point.MissionID, mark));
        return mark;
    }

    void AddWalker(int missionID)
    {
        Walker = Template.Load(WalkerTemplate)!.Create(MapPointRoot);
        Walker.Place.AnchoredPosition = StandOf(missionID);
    }
}
