namespace Lumo;

/// <summary>The row of an event's page that shows the next prize.</summary>
public sealed class EventRewardRow : Component
{
    /// <summary>Its template says what the prize is for.</summary>
    public Label Caption { get; set; } = null!;
    public RewardLine Line { get; set; } = null!;

    public void Show(bool isCompleted, int objectType, int objectID, int amount)
    {
        if (isCompleted)
        {
            Caption.Text = "報酬を全て";
            Line.Show(icon: null, "受け取りました");
        }
        else if (objectType != 0)
        {
            Line.Show(objectType, objectID, amount);
            // The icon is drawn smaller than it is, and keeps the room around it.
            Line.Amount.Place.LocalPosition = Line.Amount.Place.LocalPosition with
            {
                X = Line.Icon.PreferredWidth / 2,
            };
        }
    }
}
