namespace Lumo;

/// <summary>Hides the fever's decoration when the animator beside it enters a state with the tag "off".</summary>
public sealed class FeverEffectOffStateMachine : Component { }
