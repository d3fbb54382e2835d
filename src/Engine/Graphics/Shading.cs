namespace Engine;

/// <summary>How the card colours triangles.</summary>
public enum Shading
{
    /// <summary>Pictures as they are.</summary>
    Plain,

    /// <summary>Pictures with turned hues and other changes; it costs more.</summary>
    Changed,

    /// <summary>The soft parts of models.</summary>
    Solid,
}
