namespace Lumo;

/// <summary>The sounds that the scripts of a play have named, to be loaded with its other ones.</summary>
public sealed class ReservedResource
{
    public Dictionary<string, AudioResource> AudioDict { get; } = [];

    public void Add(string soundName) => AudioDict.TryAdd(soundName, new AudioResource(soundName));

    public void Clean() => AudioDict.Clear();
}
