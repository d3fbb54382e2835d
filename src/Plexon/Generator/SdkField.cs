namespace Plexon.Generator;

/// <summary>What a record keeps for one of its fields.</summary>
sealed record SdkField(SdkType Type, string Name);
