namespace Lumo;

public sealed partial class DataAdapter
{
    /// <summary>The sign-in of the title screen is done.</summary>
    public bool IsAfterLogin { get; set; }
}
