using System.Numerics;
using System.Runtime.InteropServices;

namespace Lumo;

/// <summary>What the frames and the simulation tell each other about one mesh. One of them owns it at a time.</summary>
sealed class MeshInfo(MeshData targetMesh)
{
    public Vector3[] Pos { get; } = new Vector3[targetMesh.Vertices.Count];

    /// <summary>The mesh is to go back to its rest shape.</summary>
    public bool IsReset { get; set; }

    /// <summary>There are positions that the mesh hasn't taken yet.</summary>
    public bool IsUpdated { get; set; }

    public void Apply()
    {
        var corners = CollectionsMarshal.AsSpan(targetMesh.Vertices);
        for (var i = 0; i < Pos.Length; i++)
            corners[i].Position = Pos[i];
        IsUpdated = false;
    }
}
