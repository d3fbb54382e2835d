namespace Engine;

/// <summary>Children one below the other, from the top.</summary>
public sealed class ColumnLayout : StackLayout
{
    protected override int Along => 1;
}
