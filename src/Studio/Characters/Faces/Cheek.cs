namespace Studio.Characters;

/// <summary>A cheek as path data around its middle: a patch of this opacity, and lines upon it.</summary>
public sealed record Cheek(string Patch, float Opacity, string Lines = "")
{
    const string Oval = "M-7.5,0 A7.5,4.8 0 1 1 7.5,0 A7.5,4.8 0 1 1 -7.5,0 Z";

    public static readonly IReadOnlyDictionary<string, Cheek> Kinds = new Dictionary<string, Cheek>
    {
        ["blush"] = new(Oval, 0.6f),
        ["round"] = new("M-6,0 A6,6 0 1 1 6,0 A6,6 0 1 1 -6,0 Z", 0.9f),
        ["shy"] = new(Oval, 0.45f, "M-5,2 l2,-4 M-1,2 l2,-4 M3,2 l2,-4"),
        ["freckles"] = new(Oval, 0.3f, "M-4,-1 h0.5 M0,2 h0.5 M3.5,-1 h0.5"),
        ["swirl"] = new(Oval, 0.25f, "M0,0 a1.2,1.2 0 1 1 2,1 a3,3 0 1 1 1,-4.5"),
        ["star"] = new("M0,-6 Q1,-1 6,0 Q1,1 0,6 Q-1,1 -6,0 Q-1,-1 0,-6 Z", 1),
        ["heart"] = new("M0,5 C-10,-1 -4,-8 0,-2.5 C4,-8 10,-1 0,5 Z", 0.9f),
    };
}
