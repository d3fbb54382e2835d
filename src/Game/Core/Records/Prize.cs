namespace Lumo;

/// <summary>So many of a thing that the player gets. <see cref="ResourceManager.GetIcon"/> has its picture.</summary>
public readonly record struct Prize(int ObjectType, int ObjectID, int Amount);
