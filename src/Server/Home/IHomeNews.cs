namespace Server.Features;

/// <summary>
/// Something that "Home/index" gives or tells only once. All news come before the first <see cref="IHomeShare"/>, so
/// the shares describe the player with the rewards included.
/// </summary>
public interface IHomeNews : IShare
{
    void Tell(Call call);
}
