namespace Lumo;

/// <summary>The guided steps at home.</summary>
public sealed class TutorialManager : Component { }
