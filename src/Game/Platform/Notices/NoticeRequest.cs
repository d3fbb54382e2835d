namespace Lumo;

/// <summary>A question to the platform's notice service; a routine can wait for the answer.</summary>
public sealed class NoticeRequest<T> : Wait
    where T : class
{
    bool _isAnswered;

    /// <param name="ask">Calls the service, and hands it the callback.</param>
    public NoticeRequest(Action<DorvInGameNoticeApi, Action<bool, T?>> ask) =>
        ask(DorvInGameNoticeApi.CreateApi(), (_, list) => (List, _isAnswered) = (list, true));

    public override bool IsOver => _isAnswered;

    /// <summary>None before the answer, and if a failed request brought none.</summary>
    public T? List { get; private set; }
}
