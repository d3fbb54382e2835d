namespace Lumo;

/// <summary>One panel of a sheet: a tile with its number, below which its reward appears once it is cleared.</summary>
public sealed class MissionPanel : Component
{
    public Button Button { get; set; } = null!;
    public Image ImageNo { get; set; } = null!;
    public Image ImageClear { get; set; } = null!;

    /// <summary>Holds <see cref="ImageClear"/> and its light.</summary>
    public SceneObject Prize { get; set; } = null!;
    public SceneObject Cursor { get; set; } = null!;

    public bool IsPicked
    {
        set
        {
            ImageNo.Color = ImageClear.Color = value ? Color.Grey : Color.White;
            Cursor.Active = value;
        }
    }

    public void Show(MissionData.PanelMission mission, bool isOpened)
    {
        (ImageNo.Object.Active, Prize.Active) = (!isOpened, isOpened);
        ImageClear.Sprite = mission.IncentiveList is [var reward, ..]
            ? MissionData.GetIncentiveSprite(reward.ObjectType, reward.ObjectID, CharacterResource.SpriteType.MIDDLE)
            : null;
        ImageClear.Enabled = ImageClear.Sprite is not null;
        ImageClear.SetNativeSize();
    }

    /// <summary>The tile fades from the reward.</summary>
    public void Open()
    {
        Prize.Show();
        Object.Need<Animator>().SetTrigger("open");
        Effect.Play("Effects/Reward", Object);
    }
}
