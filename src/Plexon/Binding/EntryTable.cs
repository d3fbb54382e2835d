namespace Plexon;

/// <summary>The interface to one native library: its functions by name, and the errors that it reports.</summary>
public sealed class EntryTable(string library, string module)
{
    readonly Lock _gate = new();
    Func<string, nint>? _exports;
    ExceptionHelper? _exceptionHelper;
    StringHelper? _stringHelper;

    /// <summary>Marks overloads, upcasts and registrations in the names of entries.</summary>
    internal const string Marker = "PLX";

    internal PendingException PendingException { get; } = new();

    internal Entry Entry(string name) => new(this, name);

    /// <summary>A library that was missing is looked for again at the next call.</summary>
    internal nint Find(string name)
    {
        lock (_gate)
        {
            _exports ??= NativeLibraries.Open(library, module);
            _exceptionHelper ??= new ExceptionHelper(PendingException, Export, module);
            _stringHelper ??= new StringHelper(Export, module);
            return Export(name);
        }
    }

    nint Export(string name) =>
        _exports!(name) is var address and not 0
            ? address
            : throw new EntryPointNotFoundException($"The library {library} has no entry {name}.");

    internal void ThrowPending()
    {
        if (PendingException.Pending)
            throw PendingException.Retrieve()!;
    }
}
