namespace Server.Features;

/// <summary>The home screen: the whole state of the player, put together by the features.</summary>
public sealed partial class HomeController(IEnumerable<IHomeNews> news, IEnumerable<IHomeShare> shares)
{
    public void Index(Call call)
    {
        foreach (var item in news)
            item.Tell(call);
        foreach (var share in shares)
            share.AddToHome(call);
    }

    public static void SetEnableDorvNotice(Call call, bool enableNotice) => call.Player.AllowsNotices = enableNotice;
}
