using System.Text;
using Engine;

namespace Studio.Building;

/// <summary>
/// A piece of work that is done again only when something it has read has changed. Its name, unique among all jobs, is
/// usually the path of the file it starts from.
/// </summary>
public sealed record Job(string Name, Action<JobContext> Make)
{
    /// <summary>
    /// A job over a set of files. Its name includes the set, so that adding or removing a file runs it again.
    /// </summary>
    public static Job About(string name, IEnumerable<string> files, Action<JobContext> make) =>
        new($"{name} {PackageHash.Of(Encoding.UTF8.GetBytes(string.Join('\n', files)))}", make);
}
