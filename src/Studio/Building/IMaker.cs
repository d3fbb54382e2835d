namespace Studio.Building;

/// <summary>
/// Makes one kind of thing: pictures, characters, sounds. Makers take turns in the order of <see cref="Studio.Makers"/>,
/// so one may use what those before it have made; the jobs of one maker run side by side.
/// </summary>
public interface IMaker
{
    IEnumerable<Job> Plan(FileStore store);
}
