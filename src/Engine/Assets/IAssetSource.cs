namespace Engine;

/// <summary>A store of named files: the built-in resources, or one loaded package.</summary>
public interface IAssetSource
{
    /// <summary>All file names, such as "Dialogs/DialogRoot.tmpl".</summary>
    IReadOnlyCollection<string> Files { get; }

    /// <summary>The bytes of a file, or none.</summary>
    byte[]? Read(string file);
}
