namespace Lumo;

/// <summary>Lists the friends whose gifts have just been opened.</summary>
public sealed class OpenMysteryGiftDialog : BaseDialog
{
    public const string Path = "Screens/Home/OpenMysteryGiftDialog";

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
            row.Start(row.SetData(gift.ID, gift.Time, heartData.GetValueOrDefault(gift.ID)));
        }
    }
}
