namespace Lumo;

/// <summary>A plain question or notice with the standard buttons.</summary>
public sealed class ConfirmDialog : BaseDialog;
