using System.Numerics;

namespace Lumo;

/// <summary>A large chest, and all that a play has found on the map.</summary>
public sealed class EventMapGetItemsDialog : EventNewsDialog
{
    public const string PATH = EventPageDialog.DIALOGS_PATH + "EventMapGetItemsDialog";

    const string IconTemplate = "Screens/Event/Images/ImageUserCharacter";
    const int IconsPerRow = 5;
    const int MaxIcons = 2 * IconsPerRow;
    const float IconSpacing = 125;

    public SceneObject RewardRoot { get; set; } = null!;
    public SceneObject GiftObjRoot { get; set; } = null!;

    /// <summary>A row fills from its middle, left before right. A second row lies above the first.</summary>
    public static Vector2 PlaceOf(int index, int count)
    {
        var (row, place) = Math.DivRem(index, IconsPerRow);
        var inRow = Math.Min(count - row * IconsPerRow, IconsPerRow);
        var x =
            inRow % 2 == 1
                ? (place + 1) / 2 * (place % 2 == 1 ? -1 : 1)
                : (place / 2 + 0.5f) * (place % 2 == 0 ? -1 : 1);
        return IconSpacing * new Vector2(x, count > IconsPerRow ? row - 0.5f : 0);
    }

    public void SetEventData(PuzzleEndData.EventMissionData eventData)
    {
        Start(new EventPackage(eventData.EventID).LoadInto("treasure_l", GiftObjRoot));
        var rewards = eventData.EventMapMission?.RewardList ?? [];
        foreach (var (index, reward) in rewards.Take(MaxIcons).Index())
        {
            var icon = Template.Load(IconTemplate)!.Create(RewardRoot);
            icon.Need<Image>().Sprite = ResourceManager.Inst.GetIcon(
                reward.ObjectType,
                reward.ObjectID,
                ResourceManager.Size.L
            );
            icon.Place.AnchoredPosition = PlaceOf(index, rewards.Count);
        }
    }
}
