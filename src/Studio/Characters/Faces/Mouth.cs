namespace Studio.Characters;

/// <summary>A mouth as path data around the middle of its upper edge: at rest, and laughing.</summary>
public sealed record Mouth(string Rest, string Laughing = Mouth.Wide)
{
    const string Wide = "M-8,-1 Q0,2 8,-1 Q8.5,12 0,12 Q-8.5,12 -8,-1 Z";
    const string Small = "M-5.5,0 Q0,2 5.5,0 Q6,9.5 0,9.5 Q-6,9.5 -5.5,0 Z";
    const string Broad = "M-14,-1 Q0,3 14,-1 Q13,14 0,14 Q-13,14 -14,-1 Z";
    const string BelowNose = "M-7,3 Q0,6 7,3 Q7,14 0,14 Q-7,14 -7,3 Z";
    const string Snub = "M-4.5,-4.5 Q0,-6.5 4.5,-4.5 Q3.5,0 0,0.3 Q-3.5,0 -4.5,-4.5 Z";
    const string Cat = "M-8,0 Q-4,6 0,0 Q4,6 8,0";

    public static readonly IReadOnlyDictionary<string, Mouth> Kinds = new Dictionary<string, Mouth>
    {
        ["cat"] = new(Cat),
        ["smile"] = new("M-7,0 Q0,8 7,0"),
        ["broad"] = new("M-14,-1 Q0,10 14,-1", Broad),
        ["tiny"] = new("M-3.5,1.5 Q0,5.5 3.5,1.5", Small),
        ["wavy"] = new("M-7,3 Q-4.7,0 -2.3,2.5 Q0,5 2.3,2.5 Q4.7,0 7,3", Small),
        ["open"] = new(Small),
        ["gape"] = new("M-4,4 A4,4.5 0 1 1 4,4 A4,4.5 0 1 1 -4,4 Z", Small),
        ["grin"] = new(Wide, Broad),
        ["fang"] = new("M-8,1 Q0,6 8,0") { Teeth = "M1.5,3.4 L4.6,8.5 L6.8,1.2 Z" },
        ["roar"] = new(Wide, Broad) { Teeth = "M-7,0 L-4.6,5 L-2.4,0.6 Z M7,0 L4.6,5 L2.4,0.6 Z" },
        ["buck"] = new(Cat) { Teeth = "M-3.6,3 L0,0.8 L3.6,3 V8 H-3.6 Z" },
        ["nose"] = new("M0,-2 V2 M-7,2.5 Q-3.5,8 0,2 Q3.5,8 7,2.5", BelowNose) { Nose = Snub },
        ["pant"] = new("M-8,2 Q-4,7 0,1 Q4,7 8,2 Q6,5 5,5 Q5,13.5 0,13.5 Q-5,13.5 -5,5 Q-6,5 -8,2 Z", BelowNose)
        {
            Nose = Snub,
        },
        ["beak"] = new("", "M-7,1 H7 Q5,11 0,11 Q-5,11 -7,1 Z") { Nose = "M-7,-2 Q0,-8 7,-2 Q4,4 0,6.5 Q-4,4 -7,-2 Z" },
        ["bill"] = new("", "M-9,1 H9 Q8,12 0,12 Q-8,12 -9,1 Z")
        {
            Nose = "M-13,1 Q-8,-1 -5,-4 Q0,-7 5,-4 Q8,-1 13,1 Q12,7 0,7 Q-12,7 -13,1 Z",
        },
    };

    /// <summary>A nose or beak, which lies over the mouth in every expression.</summary>
    public string Nose { get; init; } = "";

    /// <summary>Teeth that show while the mouth is at rest.</summary>
    public string Teeth { get; init; } = "";
}
