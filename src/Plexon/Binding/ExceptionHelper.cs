using System.Runtime.InteropServices;

namespace Plexon;

/// <summary>
/// The callbacks through which a library reports errors; each error is stored for the proxy that made the call.
/// </summary>
sealed unsafe class ExceptionHelper
{
    delegate void ExceptionDelegate(nint message);
    delegate void ExceptionArgumentDelegate(nint message, nint parameter);

    // The library keeps the callbacks' addresses, so they have to live as long as this object does.
    readonly ExceptionDelegate[] _plain;
    readonly ExceptionArgumentDelegate[] _argument;

    public ExceptionHelper(PendingException pending, Func<string, nint> export, string module)
    {
        _plain =
        [
            .. ExceptionKinds.Plain.Select(kind => new ExceptionDelegate(message =>
                pending.Set(kind.Make(Utf8.Read(message), pending.Retrieve()))
            )),
        ];
        _argument =
        [
            .. ExceptionKinds.Argument.Select(kind => new ExceptionArgumentDelegate(
                (message, parameter) =>
                    pending.Set(kind.Make(Utf8.Read(message), Utf8.Read(parameter), pending.Retrieve()))
            )),
        ];
        var p = _plain.Select(Marshal.GetFunctionPointerForDelegate).ToArray();
        var a = _argument.Select(Marshal.GetFunctionPointerForDelegate).ToArray();
        var register = (delegate* unmanaged<
            nint,
            nint,
            nint,
            nint,
            nint,
            nint,
            nint,
            nint,
            nint,
            nint,
            nint,
            void>)export($"{EntryTable.Marker}RegisterExceptionCallbacks_{module}");
        register(p[0], p[1], p[2], p[3], p[4], p[5], p[6], p[7], p[8], p[9], p[10]);
        var registerArgument = (delegate* unmanaged<nint, nint, nint, void>)export(
            $"{EntryTable.Marker}RegisterExceptionArgumentCallbacks_{module}"
        );
        registerArgument(a[0], a[1], a[2]);
    }
}
