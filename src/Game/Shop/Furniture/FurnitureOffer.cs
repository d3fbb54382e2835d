namespace Lumo;

/// <summary>A piece or a set as a furniture shop shows it.</summary>
/// <param name="Price">The coins that the player would pay.</param>
/// <param name="Detail">A piece's description, or the list of a set's pieces.</param>
/// <param name="SetName">The set that a piece belongs to.</param>
public sealed record FurnitureOffer(int ID, string Name, int Price, bool IsSoldOut, string Detail, string SetName = "");
