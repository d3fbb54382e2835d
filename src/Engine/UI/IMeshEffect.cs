namespace Engine;

/// <summary>A component that reshapes the mesh of the graphic on the same object each time it is built.</summary>
public interface IMeshEffect
{
    void ModifyMesh(MeshData mesh);
}
