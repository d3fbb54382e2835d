namespace Lumo;

public sealed partial class DataAdapter
{
    /// <summary>The opening has ended or was skipped since the app started.</summary>
    public bool IsSkipMovie { get; set; }

    /// <summary>The sign-in of the title screen is done.</summary>
    public bool IsAfterLogin { get; set; }
}
