namespace Engine;

/// <summary>The half of a part on which a mark lies. The values are the sign of z there.</summary>
public enum MarkSide
{
    Front = -1,
    Around = 0,
    Back = 1,
}
