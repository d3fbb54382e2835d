namespace Engine;

/// <summary>How the card colours triangles.</summary>
enum Shading
{
    /// <summary>Pictures as they are.</summary>
    Plain,

    /// <summary>Pictures with turned hues and other changes; it costs more.</summary>
    Changed,

    /// <summary>Solid things in soft light, which cover each other by their depth.</summary>
    Solid,
}
