using System.Numerics;

namespace Lumo;

/// <summary>A push on one mesh, away from a point of the piece's own space. It weakens to nothing at its radius.</summary>
readonly record struct ForceInfo(int MeshInfoID, Vector3 Center, float Force, float Radius);
