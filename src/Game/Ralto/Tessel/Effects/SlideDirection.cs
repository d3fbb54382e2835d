using System.Numerics;

namespace Tamrin.Ralto.Tessel;

/// <summary>A way across the stage: the points beyond its edges where images come from and where they go.</summary>
sealed record SlideDirection(string ComesFrom, string GoesTo, bool IsVertical)
{
    static readonly Dictionary<string, SlideDirection> All = new()
    {
        ["left"] = new("rightOut", "leftOut", IsVertical: false),
        ["right"] = new("leftOut", "rightOut", IsVertical: false),
        ["top"] = new("bottomOut", "topOut", IsVertical: true),
        ["bottom"] = new("topOut", "bottomOut", IsVertical: true),
    };

    public static SlideDirection Of(string name) =>
        All.GetValueOrDefault(name) ?? throw new ScriptEngineException("dirパラメータが正しくありません。");

    /// <summary>A place moved to beyond the edge where images come in.</summary>
    public Vector3 Entrance(Vector3 place) => Beyond(ComesFrom, place);

    /// <summary>A place moved to beyond the edge where images go.</summary>
    public Vector3 Exit(Vector3 place) => Beyond(GoesTo, place);

    Vector3 Beyond(string edge, Vector3 place) =>
        IsVertical
            ? place with
            {
                Y = ScriptEngineADV.Align.GetY(edge),
            }
            : place with
            {
                X = ScriptEngineADV.Align.GetX(edge),
            };
}
