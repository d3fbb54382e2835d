using System.Numerics;

namespace Lumo;

/// <summary>Lists the friends whose gifts have just been opened.</summary>
public sealed class OpenMysteryGiftDialog : BaseDialog
{
    public const string PATH = "Screens/Home/OpenMysteryGiftDialog";

    /// <summary>The template has room for so many rows. With fewer the window shrinks, with more the list scrolls.</summary>
    const int RowsInSight = 3;
    const float RowHeight = 150;

    public SceneObject ContentSenders { get; set; } = null!;
    public Template Row { get; set; } = null!;

    /// <summary>Makes a row for each sender, with the date of that friend's first gift.</summary>
    /// <param name="heartData">By user id, the seconds until a heart can be sent to that friend.</param>
    public void LoadRecordInfo(MysteryGiftRecordData data, IReadOnlyDictionary<int, int> heartData)
    {
        foreach (var gift in data.RecieveData.DistinctBy(static gift => gift.ID))
        {
            var row = Row.Create(ContentSenders).Need<OpenMysteryGiftInfo>();
            row.Object.Name = $"Sender{gift.ID}";
            row.SetData(gift.ID, gift.Time, heartData.GetValueOrDefault(gift.ID));
        }
        var emptyRows = RowsInSight - Math.Clamp(ContentSenders.Children.Count, 1, RowsInSight);
        _window.Place.Size -= new Vector2(0, emptyRows * RowHeight);
    }
}
