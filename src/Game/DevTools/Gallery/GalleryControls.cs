/*
 * Passes the slider's value on to both bars and the label, at each change and once at the start,
 * so that they agree before the first touch.
 */
namespace Lumo;

/// <summary>Lets the gallery's bars follow its slider.</summary>
public sealed class GalleryControls : Component
{
    public ImageBarController Bar { get; set; } = null!;

    public ImageBarController SlidingBar { get; set; } = null!;

    public Label Percent { get; set; } = null!;

    protected override void OnStart()
    {
        var slider = Object.Need<Slider>("Track");
        slider.Changed.Add(Follow);
        Follow(slider.Value);
    }

    void Follow(float value)
    {
        (Bar.Value, SlidingBar.Value) = (value, value);
        // Rounded to whole percent: 0.256 reads 26%.
        Percent.Text = $"{value * 100:0}%";
    }
}
