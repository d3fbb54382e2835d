namespace Studio.Building;

/// <summary>
/// A piece of work that is done again only when something it has read has changed. Its name, unique among all jobs, is
/// usually the path of the file it starts from.
/// </summary>
public sealed record Job(string Name, Action<Bench> Make);
