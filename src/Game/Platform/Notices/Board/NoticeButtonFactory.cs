using Plexon;

namespace Lumo;

/// <summary>Makes the board's entries.</summary>
public sealed class NoticeButtonFactory
{
    const string PathPrefix = "Screens/InGameNotice/Buttons/";

    readonly Dictionary<string, Template> _templates = new()
    {
        ["Event"] = Template.Load(PathPrefix + "EventNoticeButton")!,
        ["Others"] = Template.Load(PathPrefix + "OthersNoticeButton")!,
        ["Campaign"] = Template.Load(PathPrefix + "OthersNoticeButton")!,
    };

    /// <summary>None for a document of a category that the board doesn't list.</summary>
    public NoticeButton? CreateNoticeButton(IGNDocumentContent content, SceneObject list) =>
        _templates.GetValueOrDefault(content.getDocumentCategory() ?? "")?.Create(list).Need<NoticeButton>();
}
