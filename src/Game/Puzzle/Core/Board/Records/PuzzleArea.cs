namespace Lumo;

/// <summary>A rectangle of places, its bounds included. Y grows upward.</summary>
public readonly record struct PuzzleArea(int Left, int Right, int Top, int Bottom)
{
    public bool Contain(int x, int y) => Left <= x && x <= Right && Bottom <= y && y <= Top;
}
