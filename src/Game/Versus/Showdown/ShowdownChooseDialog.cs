namespace Lumo;

/// <summary>The choice of a team.</summary>
public sealed class ShowdownChooseDialog : BaseDialog;
