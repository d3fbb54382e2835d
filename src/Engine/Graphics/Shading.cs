namespace Engine;

/// <summary>How the card colours triangles.</summary>
public enum Shading
{
    /// <summary>Pictures as they are.</summary>
    Plain,

    /// <summary>Pictures with turned hues and other changes; it costs more.</summary>
    Changed,

    /// <summary>A whole picture, blended along its hard edges.</summary>
    Softened,

    /// <summary>A whole picture, drawn with more pixels than it has.</summary>
    Enlarged,

    /// <summary>Grey pictures in a colour: middle grey takes it, white stays white, black becomes its deep shade.</summary>
    Dyed,

    /// <summary>A model's soft part with the line around it.</summary>
    Skin,

    /// <summary>A spot on such a part.</summary>
    Spot,

    /// <summary>A picture on such a part.</summary>
    Face,
}
