using System.Numerics;

namespace Lumo;

/// <summary>Shows the server's time. Between two replies it goes on by itself.</summary>
public sealed class WallClock : Component
{
    DateTime _told;
    double _toldAt;

    public Place HourHand { get; set; } = null!;

    public Place MinuteHand { get; set; } = null!;

    protected override void OnUpdate()
    {
        if (_told != Common.Inst.Data.ServerTime)
            (_told, _toldAt) = (Common.Inst.Data.ServerTime, Time.RealNow);
        var minutes = (int)_told.AddSeconds(Time.RealNow - _toldAt).TimeOfDay.TotalMinutes;
        HourHand.LocalAngles = new Vector3(0, 0, -minutes / 2f);
        MinuteHand.LocalAngles = new Vector3(0, 0, -minutes * 6f);
    }
}
