using System.Numerics;

namespace Lumo;

/// <summary>Lets the balloon pop up with its first letter, and leaves the stage to the actors while nobody speaks.</summary>
public sealed class StoryBalloon : Component
{
    const float PopSeconds = 0.14f;
    const float MinScale = 0.8f;

    float _shown;

    public Label Text { get; set; } = null!;

    protected override void OnUpdate()
    {
        _shown = Math.Clamp(_shown + (Text.Text == "" ? -1 : 1) * Time.Delta / PopSeconds, 0, 1);
        Object.Need<CanvasGroup>().Alpha = _shown;
        Place.LocalScale = new Vector3(MinScale + (1 - MinScale) * _shown);
    }
}
