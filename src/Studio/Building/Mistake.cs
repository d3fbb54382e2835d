namespace Studio.Building;

/// <summary>Something wrong in a file of content/, told so that an editor can jump there.</summary>
public sealed record Mistake(string File, int Line, string Message)
{
    public override string ToString() => Line > 0 ? $"{File}:{Line}: {Message}" : $"{File}: {Message}";
}
