namespace Plexon.Generator;

/// <summary>One line of a description, with the remark written above it.</summary>
sealed record SdkLine(string Text, string Remark, string File, int Number)
{
    public string Summary => Remark == "" ? "" : $"/// <summary>{Remark}</summary>\n";

    public SdkException Wrong(string why) => new(this, why);
}
