namespace Studio.Characters;

/// <summary>The faces that a character can make, in the order of the face sheet: four to a row.</summary>
public enum Expression
{
    Default,
    Angry,
    Sleep,
    Stare,
    Laugh,
    Sad,
    Surprise,
    Pain,
}
