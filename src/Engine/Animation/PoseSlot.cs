namespace Engine;

/// <summary>Where a property of an object lies in a pose, and the file and line that first name it.</summary>
sealed record PoseSlot(string Object, string Property, int Start, string File, int Line)
{
    public int Width { get; } =
        Property switch
        {
            "at" or "turn" or "scale" => 3,
            "color" => 4,
            _ => 1,
        };
}
