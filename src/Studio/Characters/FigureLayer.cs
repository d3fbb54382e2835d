namespace Studio.Characters;

/// <summary>What of a character a picture shows.</summary>
public enum FigureLayer
{
    All,
    Body,
    Face,
}
