namespace Plexon.Local;

/// <summary>A picture that one of the game's views shows, such as "popup" at home. The heaviest comes first.</summary>
sealed record Banner(long Id, string View, string Picture, int Weight) : Posting;
