namespace Engine;

/// <summary>How a part of a figure is drawn. In the written figure the name, in lower case, begins its line.</summary>
public enum PartKind
{
    /// <summary>Has its own outline, and lies before or behind the others by where it is.</summary>
    Part,

    /// <summary>Covers the head from every side. The pieces of a hat lie upon each other in their order.</summary>
    Hat,

    /// <summary>Grows out of its host: they share one outline and one light, as the puffs of a cloud do.</summary>
    Joined,

    /// <summary>Is painted on its host, without an outline.</summary>
    Marking,
}
