using System.Numerics;

namespace Tamrin.Ralto.Tessel;

public partial class ScriptEngineADV
{
    /// <summary>The alignment points of the player that is on; without one, an empty table.</summary>
    public static ScriptAlign Align { get; internal set; } = new();

    /// <summary>
    /// The stage's named points, such as "left" or "standby": the children of a panel, in the stage's own units. A name
    /// that isn't there stands for the origin.
    /// </summary>
    public sealed class ScriptAlign(SceneObject? panel = null)
    {
        readonly Dictionary<string, Vector3> _points = panel?.Children.ToDictionary(
            child => child.Name,
            child => child.Place.LocalPosition
        ) ?? [];

        public Vector3 GetPosition(string? name) => name is null ? default : _points.GetValueOrDefault(name);

        public float GetX(string? name) => GetPosition(name).X;

        public float GetY(string? name) => GetPosition(name).Y;
    }
}
