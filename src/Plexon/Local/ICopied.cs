namespace Plexon.Local;

/// <summary>Something that a list keeps a copy of, whatever its class.</summary>
interface ICopied
{
    object Copied();
}
