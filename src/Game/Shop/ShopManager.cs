namespace Lumo;

/// <summary>Opens the shops, and leads through a purchase.</summary>
public sealed class ShopManager : Component { }
