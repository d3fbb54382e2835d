using System.Numerics;

namespace Engine;

public partial class Label
{
    bool _isCaption;

    /// <summary>
    /// Sets size, weight and colour at once, and lets the text shrink to fit as far as it stays readable. A template
    /// names it first; the settings behind it change what they name.
    /// </summary>
    public TextStyle Style
    {
        get;
        set
        {
            field = value;
            var look = TextLook.Of(value);
            Change(ref _isCaption, look is { IsCaption: true });
            if (look is null)
                return;
            (FontSize, Color, Bold) = (look.Size, look.Color, look.IsBold);
            (BestFit, MinSize) = (true, Lettering.MinSize);
        }
    }

    Color GroundInk => Object.Parent?.Get<Image>()?.Sprite?.Ink ?? Ink;

    bool AddCaptionLine(MeshData mesh, GlyphPage page)
    {
        var line = new TextLayer(Vector2.Zero, _fontSize * Lettering.Outline, OutlineColor);
        var drop = line with { Offset = new Vector2(0, -_fontSize * Flow.Scale * Lettering.Drop) };
        return TextMesh.Add(mesh, page, Flow, Color, drop) && TextMesh.Add(mesh, page, Flow, Color, line);
    }
}
