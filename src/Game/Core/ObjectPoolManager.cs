using System.Numerics;

namespace Lumo;

/// <summary>Keeps pools of ready-made copies for short, frequent effects, and hands them out in turn.</summary>
public class ObjectPoolManager : Component
{
    /// <summary>The world position that recycled copies are moved to.</summary>
    public Vector3 ParkPosition { get; set; }

    public Dictionary<string, ObjectPoolData> PoolDict { get; } = [];

    /// <summary>Makes a pool of so many copies, below a parent or this manager.</summary>
    public void CreatePool(string name, Template template, int size, SceneObject? parent = null)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(size, 1);
        var pool = new ObjectPoolData(template, new SceneObject(name + "Pool", parent ?? Object));
        PoolDict.Add(name, pool);
        for (var i = 0; i < size; i++)
        {
            var copy = template.Create(pool.Root);
            copy.Name = $"{template.Name}{i}";
            copy.Hide();
            pool.Objects.Add(copy);
        }
    }

    /// <summary>The pool's next copy, started anew, even if its last user still shows it.</summary>
    public SceneObject? GetFromPool(string name)
    {
        if (!PoolDict.TryGetValue(name, out var pool))
        {
            Log.Error($"no pool \"{name}\": its template has to be set first");
            return null;
        }
        var copy = pool.Get();
        pool.Next();
        copy.Hide();
        copy.Show();
        return copy;
    }

    /// <summary>Puts a copy away, back into its pool if one is named.</summary>
    public void RecycleToPool(SceneObject clone, string name)
    {
        if (PoolDict.TryGetValue(name, out var pool))
            clone.SetParent(pool.Root);
        clone.Hide();
        clone.Place.Position = ParkPosition;
    }

    public sealed class ObjectPoolData(Template template, SceneObject root)
    {
        int _next;

        /// <summary>The parent of the copies that are not in use.</summary>
        public SceneObject Root { get; } = root;

        public List<SceneObject> Objects { get; } = [];

        public Template Template { get; } = template;

        public int Size => Objects.Count;

        public SceneObject Get() => Objects[_next];

        public void Next() => _next = (_next + 1) % Size;
    }
}
