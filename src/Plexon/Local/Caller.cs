namespace Plexon.Local;

/// <summary>Whoever calls a library: it has to be told of errors, and makes the buffers for texts.</summary>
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
    public void Report(Exception wrong)
    {
        for (var type = wrong.GetType(); type is not null; type = type.BaseType)
        {
            if (Array.FindIndex(ExceptionKinds.Argument, kind => kind.Type == type) is var index and >= 0)
            {
                Report(_argument[index], (ArgumentException)wrong);
                return;
            }
            if (Array.FindIndex(ExceptionKinds.Plain, kind => kind.Type == type) is var number and >= 0)
            {
                Report(_plain[number], wrong.Message);
                return;
            }
        }
        Report(_plain[0], wrong.Message);
    }

    /// <summary>For calls after which nobody looks for an error: the next caller would get it.</summary>
    public void Hide(Exception wrong) => PlexonLog.Write(wrong.Message);

    static void Report(nint callback, string text)
    {
        using var message = new Utf8(text);
        ((delegate* unmanaged<nint, void>)callback)(message.Address);
    }

    static void Report(nint callback, ArgumentException wrong)
    {
        // The parameter's name travels beside the message, not in it.
        using var message = new Utf8(wrong.Message.Replace($" (Parameter '{wrong.ParamName}')", ""));
        using var parameter = new Utf8(wrong.ParamName);
        ((delegate* unmanaged<nint, nint, void>)callback)(message.Address, parameter.Address);
    }
}
