namespace Lumo;

/// <summary>The bar at the top of home: level, hearts, coins and opals.</summary>
public sealed partial class HeaderController : Component { }
