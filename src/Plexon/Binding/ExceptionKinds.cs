namespace Plexon;

/// <summary>The kinds of error that a library can report, in the order in which their callbacks are registered.</summary>
static class ExceptionKinds
{
    public static readonly (Type Type, Func<string?, Exception?, Exception> Make)[] Plain =
    [
        (typeof(ApplicationException), (message, inner) => new ApplicationException(message, inner)),
        (typeof(ArithmeticException), (message, inner) => new ArithmeticException(message, inner)),
        (typeof(DivideByZeroException), (message, inner) => new DivideByZeroException(message, inner)),
        (typeof(IndexOutOfRangeException), (message, inner) => new IndexOutOfRangeException(message, inner)),
        (typeof(InvalidCastException), (message, inner) => new InvalidCastException(message, inner)),
        (typeof(InvalidOperationException), (message, inner) => new InvalidOperationException(message, inner)),
        (typeof(IOException), (message, inner) => new IOException(message, inner)),
        (typeof(NullReferenceException), (message, inner) => new NullReferenceException(message, inner)),
        (typeof(OutOfMemoryException), (message, inner) => new OutOfMemoryException(message, inner)),
        (typeof(OverflowException), (message, inner) => new OverflowException(message, inner)),
        (typeof(SystemException), (message, inner) => new SystemException(message, inner)),
    ];

    /// <summary>
    /// The kinds of error that name a parameter. The last two take no inner exception, so its message is passed
    /// instead.
    /// </summary>
    public static readonly (Type Type, Func<string?, string?, Exception?, Exception> Make)[] Argument =
    [
        (typeof(ArgumentException), (message, parameter, inner) => new ArgumentException(message, parameter, inner)),
        (typeof(ArgumentNullException), (message, parameter, inner) =>
            new ArgumentNullException(parameter, Fold(message, inner))
        ),
        (typeof(ArgumentOutOfRangeException), (message, parameter, inner) =>
            new ArgumentOutOfRangeException(parameter, Fold(message, inner))
        ),
    ];

    static string? Fold(string? message, Exception? inner) =>
        inner is null ? message : $"{message} Inner Exception: {inner.Message}";
}
