namespace Lumo;

/// <summary>The row of a friend who has sent a gift, with a button that sends a heart back.</summary>
public sealed class OpenMysteryGiftInfo : Component
{
    const int DateLength = 10;

    FriendData? _sender;

    /// <summary>When the sender may get a heart, by the device's clock.</summary>
    DateTime _restEnd;

    public FriendPlate Friend { get; set; } = null!;
    public Label TextTime { get; set; } = null!;
    public RestingButton ButtonHeart { get; set; } = null!;

    /// <summary>Of a sender who is no friend any more, only the date is shown.</summary>
    /// <param name="restTime">The seconds until a heart can be sent.</param>
    public void SetData(int ID, string time, int restTime)
    {
        _sender = Common.Inst.Data.GetFriend(ID);
        _restEnd = Time.Date.AddSeconds(restTime);
        TextTime.Text = time[..Math.Min(time.Length, DateLength)].Replace('-', '/');
        Friend.Show(_sender);
        if (_sender is null)
            ButtonHeart.Object.Need<ButtonController>().Disable(setColor: false);
        else
            ButtonHeart.Watch(() => (_restEnd - Time.Date).TotalSeconds);
    }

    public void OnClickButtonHeart() =>
        Start(FriendHeart.Send(_sender!, restSeconds => _restEnd = Time.Date.AddSeconds(restSeconds)));
}
