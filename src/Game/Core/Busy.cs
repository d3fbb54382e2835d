namespace Lumo;

/// <summary>
/// The guard against a second press: until this is disposed, the connecting sign shows and no touch reaches the screen.
/// Both give way while a dialog is open that was opened later, so that questions and errors can be answered.
/// </summary>
/// <remarks>
/// <see cref="ServerCall.Send"/> has one of its own. A routine that waits for more than a command begins with
/// <c>using var busy = new Busy();</c> which also ends when the routine is stopped or fails.
/// </remarks>
public sealed class Busy : IDisposable
{
    readonly LoadingIconManager _sign = LoadingIconManager.Inst;
    readonly int _dialogsBefore = DialogManager.Inst.OpenedCount;

    /// <param name="isSilent">
    /// Shows no sign, and lets nobody touch dialogs that open meanwhile: for the moments between two guided touches.
    /// </param>
    public Busy(bool isSilent = false)
    {
        IsSilent = isSilent;
        _sign.Add(this);
    }

    internal bool IsSilent { get; }
    internal bool IsBlocking => IsSilent || !DialogManager.Inst.HasOpenAfter(_dialogsBefore);

    public void Dispose() => _sign.Remove(this);
}
