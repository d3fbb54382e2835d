namespace Engine;

/// <summary>Children side by side, from the left.</summary>
public sealed class RowLayout : StackLayout
{
    protected override int Along => 0;
}
