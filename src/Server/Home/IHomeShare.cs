namespace Server.Features;

/// <summary>
/// A feature's part of "Home/index". It only reads: what changes the record is an <see cref="IHomeNews"/>.
/// </summary>
public interface IHomeShare : IShare
{
    void AddToHome(Call call);
}
