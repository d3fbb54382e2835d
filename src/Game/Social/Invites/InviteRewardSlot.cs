namespace Lumo;

/// <summary>A reward that stands above the invitations' bar, at the count that earns it.</summary>
public sealed class InviteRewardSlot : Component
{
    public PrizePicture Picture { get; set; } = null!;
    public SceneObject ClearMark { get; set; } = null!;
    public Label TextCount { get; set; } = null!;

    /// <param name="along">Where on the bar it stands, from 0 to 1.</param>
    public void Show(InviteRewardData reward, int inviteCount, float along)
    {
        var isEarned = inviteCount >= reward.InviteNum;
        Picture.Show(reward.ObjectType, reward.ObjectID);
        Picture.Object.Need<Image>().Color = isEarned ? Color.Grey : Color.White;
        ClearMark.Active = isEarned;
        TextCount.Text = $"{reward.InviteNum}人";
        Place.AnchoredPosition = Place.AnchoredPosition with
        {
            X = Math.Min(along, 1) * Object.Parent!.Place.Rect.Width,
        };
    }
}
