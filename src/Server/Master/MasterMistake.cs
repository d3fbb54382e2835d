namespace Server.Master;

/// <summary>A mistake in the tables of content/master, named with file and line.</summary>
public sealed class MasterMistake(string place, string mistake) : Exception($"{place}: {mistake}");
