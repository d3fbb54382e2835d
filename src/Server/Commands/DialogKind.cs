namespace Server.Commands;

/// <summary>The buttons of the dialog in which the client shows a refusal.</summary>
public enum DialogKind
{
    Close = 1,
    RetryOrCancel = 2,
    RetryOrTitle = 3,
}
