using System.Reflection;
using Xunit;
using Xunit.v3;

namespace Game.Tests;

/// <summary>Fails every test of the suite in which game or server logged an error that the test has not announced.</summary>
public sealed class ErrorCheck : BeforeAfterTestAttribute
{
    static readonly List<string> Expected = [];
    static readonly List<string> Allowed = [];

    /// <summary>Announces errors that contain this text. At least one has to come before the test ends.</summary>
    public static void ExpectError(string part) => Expected.Add(part);

    /// <summary>Permits errors that contain this text, where chance decides whether one comes.</summary>
    public static void AllowError(string part) => Allowed.Add(part);

    public override void After(MethodInfo methodUnderTest, IXunitTest test)
    {
        string[] expected = [.. Expected];
        string[] permitted = [.. Expected, .. Allowed];
        Expected.Clear();
        Allowed.Clear();
        ScreenWatch.Current?.Dispose();
        var errors = FreshStart.LoggedErrors.Distinct().ToList();
        string[] complaints =
        [
            .. errors.Where(error => !permitted.Any(error.Contains)).Select(static error => $"Unexpected: {error}"),
            .. expected
                .Where(part => !errors.Exists(error => error.Contains(part)))
                .Select(static part => $"Expected in vain: {part}"),
        ];
        if (complaints.Length > 0)
            Assert.Fail(string.Join('\n', complaints));
    }
}
