using System.Security.Cryptography;
using System.Text;
using Testing;
using Xunit;
using Xunit.Sdk;
using Xunit.v3;

[assembly: TestCollectionOrderer<SeededOrder>]
[assembly: TestMethodOrderer<SeededOrder>]
[assembly: TestCaseOrderer<SeededOrder>]

namespace Testing;

/// <summary>
/// Shuffles every suite by the run's seed and the tests' names alone. The runner's own order also depends on where the
/// program lies, so a failure in another clone could not be had again.
/// </summary>
sealed class SeededOrder : ITestCollectionOrderer, ITestMethodOrderer, ITestCaseOrderer
{
    public IReadOnlyCollection<T> OrderTestCollections<T>(IReadOnlyCollection<T> collections)
        where T : ITestCollection =>
        // The name of a class's own collection ends in an id that is made from the path.
        Shuffle(collections, static collection => collection.TestCollectionDisplayName.Split(" (id:")[0]);

    public IReadOnlyCollection<T?> OrderTestMethods<T>(IReadOnlyCollection<T?> methods)
        where T : ITestMethod => Shuffle(methods, static method => method?.MethodName);

    public IReadOnlyCollection<T> OrderTestCases<T>(IReadOnlyCollection<T> cases)
        where T : ITestCase => Shuffle(cases, static test => test.TestCaseDisplayName);

    static T[] Shuffle<T>(IEnumerable<T> things, Func<T, string?> nameOf) =>
        [.. things.OrderBy(thing => RankOf(nameOf(thing)))];

    static long RankOf(string? name) =>
        BitConverter.ToInt64(SHA256.HashData(Encoding.UTF8.GetBytes($"{Randomizer.Seed} {name}")));
}
