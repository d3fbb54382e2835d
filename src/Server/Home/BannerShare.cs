namespace Server.Features;

/// <summary>What the home screen advertises.</summary>
sealed class BannerShare : IHomeShare
{
    public void AddToHome(Call call)
    {
        call.Reply["ROOM_BANNER_LIST"] = Banners(call);
        call.Reply["FEATURE_ID_LIST"] = call.Master.Home.Featured.Select(id => new Reply { ["ID"] = id }).ToArray();
    }

    public static Reply[] Banners(Call call) =>
        [
            .. call
                .Master.Home.Banners.Where(banner =>
                    banner.Event is null || banner.Event == WeeklyEvent.At(call.Now).Kind
                )
                .Select(banner => new Reply { ["NAME"] = banner.Leads, ["URL"] = call.PictureUrl(banner.Picture) }),
        ];
}
