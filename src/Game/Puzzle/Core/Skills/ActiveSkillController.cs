namespace Lumo;

/// <summary>The leader's skill: its gauge, its cut-in and its script.</summary>
public sealed class ActiveSkillController : Component { }
