namespace Studio.Building;

/// <summary>What a job read, with the hashes that it found, and what it wrote.</summary>
public sealed record JobRecord(Dictionary<string, string?> Inputs, List<string> Outputs);
