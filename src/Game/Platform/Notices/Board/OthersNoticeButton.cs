namespace Lumo;

/// <summary>An entry that shows its document's title.</summary>
public sealed class OthersNoticeButton : NoticeButton
{
    public override string Category => "Others";
}
