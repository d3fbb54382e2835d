namespace Plexon.Local;

/// <summary>The kinds of platform notice, with the numbers that both the requests and the records use.</summary>
enum NoticeKind
{
    ForceUpdate,
    Maintenance,
    Update,
    System,
    Page,
}
