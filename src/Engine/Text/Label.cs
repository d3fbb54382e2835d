using System.Numerics;

namespace Engine;

/// <summary>
/// Draws text. Tags change its look midway: <c>&lt;b&gt;</c>, <c>&lt;i&gt;</c>, <c>&lt;size=20&gt;</c> and
/// <c>&lt;color=#rrggbbaa&gt;</c>.
/// </summary>
public class Label : Graphic
{
    public string Text { get; set; } = "";

    public float FontSize { get; set; } = 28;

    public bool Bold { get; set; }

    public bool Italic { get; set; }

    public TextAnchor Alignment { get; set; } = TextAnchor.MiddleCentre;

    /// <summary>The distance between lines as a multiple of the font's own.</summary>
    public float LineSpacing { get; set; } = 1;

    /// <summary>Breaks lines at the rectangle's edge instead of running over it.</summary>
    public bool Wrap { get; set; } = true;

    /// <summary>Leaves out lines that don't fit the rectangle's height.</summary>
    public bool Cut { get; set; }

    /// <summary>Makes the text smaller, down to <see cref="MinSize"/>, until it fits the rectangle.</summary>
    public bool BestFit { get; set; }

    public float MinSize { get; set; } = 10;

    /// <summary>The thickness of the line around each letter; 0 is none.</summary>
    public float Outline { get; set; }

    public Color OutlineColor { get; set; }

    /// <summary>How far the shadow lies from the text; 0 is none.</summary>
    public Vector2 Shadow { get; set; }

    public Color ShadowColor { get; set; } = new(0, 0, 0, 0.5f);

    /// <summary>The width of the text without any wrapping.</summary>
    public override float PreferredWidth => 0;

    /// <summary>The height of the text as it breaks at the present width.</summary>
    public override float PreferredHeight => 0;

    protected override Texture? Texture => null;

    protected override void Build(MeshData mesh) { }
}
