namespace Engine.Tests;

public sealed class Gauge : Component
{
    public float Value { get; set; }

    public int Count { get; set; }

    public Color Color { get; set; } = Color.White;

    public List<string> Calls { get; } = [];

    void PlaySE(int number) => Calls.Add($"PlaySE {number}");

    void Fail() => throw new InvalidOperationException("meant to fail");

    void Done() => Calls.Add("Done");
}
