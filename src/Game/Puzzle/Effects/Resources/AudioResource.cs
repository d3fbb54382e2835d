namespace Lumo;

public sealed record AudioResource(string Name);
