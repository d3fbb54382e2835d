using System.Runtime.InteropServices;
using Xunit;

namespace Plexon.Tests;

/// <summary>Errors that a library reports while an entry is called.</summary>
public unsafe class ReportTests
{
    static nint[] _plain = [];
    static nint[] _argument = [];

    readonly PendingException _pending = new();

    // The library keeps what it is given for as long as it lives.
    readonly ExceptionHelper _helper;

    public ReportTests() =>
        _helper = new ExceptionHelper(
            _pending,
            name =>
                name.Contains("Argument")
                    ? (nint)(delegate* unmanaged<nint, nint, nint, void>)&KeepArgument
                    : (nint)
                        (delegate* unmanaged<nint, nint, nint, nint, nint, nint, nint, nint, nint, nint, nint, void>)
                            &KeepPlain,
            "Plexon"
        );

    [UnmanagedCallersOnly]
    static void KeepPlain(nint a, nint b, nint c, nint d, nint e, nint f, nint g, nint h, nint i, nint j, nint k) =>
        _plain = [a, b, c, d, e, f, g, h, i, j, k];

    [UnmanagedCallersOnly]
    static void KeepArgument(nint a, nint b, nint c) => _argument = [a, b, c];

    [Theory]
    [InlineData(0, typeof(ApplicationException))]
    [InlineData(1, typeof(ArithmeticException))]
    [InlineData(2, typeof(DivideByZeroException))]
    [InlineData(3, typeof(IndexOutOfRangeException))]
    [InlineData(4, typeof(InvalidCastException))]
    [InlineData(5, typeof(InvalidOperationException))]
    [InlineData(6, typeof(IOException))]
    [InlineData(7, typeof(NullReferenceException))]
    [InlineData(8, typeof(OutOfMemoryException))]
    [InlineData(9, typeof(OverflowException))]
    [InlineData(10, typeof(SystemException))]
    public void A_report_becomes_an_exception_that_carries_the_one_before(int place, Type type)
    {
        Report(6, "先");
        Report(place, "後");
        var thrown = _pending.Retrieve()!;
        Assert.Equal((type, "後"), (thrown.GetType(), thrown.Message));
        Assert.Equal("先", Assert.IsType<IOException>(thrown.InnerException).Message);
        Assert.False(_pending.Pending);
    }

    [Theory]
    [InlineData(0, typeof(ArgumentException), "bad (Parameter 'index')", true)]
    [InlineData(1, typeof(ArgumentNullException), "bad Inner Exception: first (Parameter 'index')", false)]
    [InlineData(2, typeof(ArgumentOutOfRangeException), "bad Inner Exception: first (Parameter 'index')", false)]
    public void A_refused_argument_is_named(int place, Type type, string message, bool hasInner)
    {
        Report(5, "first");
        using var text = new Utf8("bad");
        using var parameter = new Utf8("index");
        ((delegate* unmanaged<nint, nint, void>)_argument[place])(text.Address, parameter.Address);
        var thrown = Assert.IsAssignableFrom<ArgumentException>(_pending.Retrieve());
        Assert.Equal((type, "index", message), (thrown.GetType(), thrown.ParamName, thrown.Message));
        Assert.Equal(hasInner, thrown.InnerException is not null);
    }

    [Fact]
    public void A_report_waits_for_the_thread_that_made_the_call()
    {
        Report(0, "mine");
        var isSeenElsewhere = true;
        var other = new Thread(() => isSeenElsewhere = _pending.Pending);
        other.Start();
        other.Join();
        Assert.False(isSeenElsewhere);
        Assert.Equal("mine", _pending.Retrieve()!.Message);
        GC.KeepAlive(_helper);
    }

    static void Report(int place, string message)
    {
        using var text = new Utf8(message);
        ((delegate* unmanaged<nint, void>)_plain[place])(text.Address);
    }
}
