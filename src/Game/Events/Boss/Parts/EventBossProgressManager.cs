namespace Lumo;

/// <summary>The path of the stages, with the player's leader on the one that is reached.</summary>
public sealed class EventBossProgressManager : Component, IEventBossObserver
{
    /// <summary>One for each stage; the last is the goal.</summary>
    readonly List<SceneObject> _progressObjs = [];

    public CharacterPicture CharacterIcon { get; set; } = null!;

    /// <summary>Lays out the path.</summary>
    public SceneObject Row { get; set; } = null!;

    public void Initialize(EventPackage package, EventDataBoss data)
    {
        package.Create("start", Row);
        for (var i = 0; i < data.MaxLV - 1; i++)
        {
            var marker = package.Create("progress", Row)!;
            marker.Name = $"Progress{i}";
            marker.Need<Label>("Number").Text = $"{i + 1}";
            _progressObjs.Add(marker);
        }
        _progressObjs.Add(package.Create("goal", Row)!);
        CharacterIcon.Object.Show();
        CharacterIcon.Show(Common.Inst.Data.MainCharacter?.ID ?? 0);
    }

    public void UpdateByEventData(EventDataBoss data)
    {
        var reached = Math.Clamp(data.LV, 1, _progressObjs.Count) - 1;
        var offset = CharacterIcon.Place.AnchoredPosition;
        CharacterIcon.Object.SetParent(_progressObjs[reached]);
        CharacterIcon.Place.AnchoredPosition = offset;
        foreach (var (stage, marker) in _progressObjs.Index())
            marker.Find("Cleared")?.Active = stage < reached;
    }
}
