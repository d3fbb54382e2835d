namespace Plexon.Local;

/// <summary>One notice as it stands in the file.</summary>
sealed record Notice(NoticeKind Kind, string Title, string Content)
{
    public long Id { get; init; }

    /// <summary>Switches the notice on.</summary>
    public bool Shown { get; init; }

    /// <summary>Where a yes to a plain notice leads.</summary>
    public string? Link { get; init; }

    public NotificationInfo AsRecord() =>
        new()
        {
            NoticeId = Id,
            Type = (Plexon.NotificationInfo.Type)Kind,
            TypeString = $"{Kind}",
            Title = Title,
            Content = Content,
            Link = Link,
        };
}
