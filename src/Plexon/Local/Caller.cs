namespace Plexon.Local;

/// <summary>
/// The callbacks that a library's caller has registered: for reporting errors, and for allocating returned texts.
/// </summary>
sealed unsafe class Caller
{
    nint[] _plain = [];
    nint[] _argument = [];
    nint _makeText;

    public void HearPlain(nint[] callbacks) => _plain = callbacks;

    public void HearArgument(nint[] callbacks) => _argument = callbacks;

    public void HearString(nint callback) => _makeText = callback;

    public nint Text(string? value)
    {
        using var text = new Utf8(value);
        return ((delegate* unmanaged<nint, nint>)_makeText)(text.Address);
    }

    /// <summary>Reports an error as the closest kind that the caller knows.</summary>
    public void Report(Exception error)
    {
        for (var type = error.GetType(); type is not null; type = type.BaseType)
        {
            if (Array.FindIndex(ExceptionKinds.Argument, kind => kind.Type == type) is var index and >= 0)
            {
                Report(_argument[index], (ArgumentException)error);
                return;
            }
            if (Array.FindIndex(ExceptionKinds.Plain, kind => kind.Type == type) is var number and >= 0)
            {
                Report(_plain[number], error.Message);
                return;
            }
        }
        Report(_plain[0], error.Message);
    }

    /// <summary>
    /// Logs an error of a call whose proxy doesn't check for one. If it were reported, the next call would throw it.
    /// </summary>
    public void Hide(Exception error) => PlexonLog.Report(error);

    static void Report(nint callback, string text)
    {
        using var message = new Utf8(text);
        ((delegate* unmanaged<nint, void>)callback)(message.Address);
    }

    static void Report(nint callback, ArgumentException error)
    {
        // The parameter's name travels beside the message, not in it.
        using var message = new Utf8(error.Message.Replace($" (Parameter '{error.ParamName}')", ""));
        using var parameter = new Utf8(error.ParamName);
        ((delegate* unmanaged<nint, nint, void>)callback)(message.Address, parameter.Address);
    }
}
