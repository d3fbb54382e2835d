namespace Lumo;

/// <summary>The bar at the bottom of home, whose buttons also lead back from its dialogs.</summary>
public sealed partial class FooterController : Component { }
