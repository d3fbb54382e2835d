using Xunit;

namespace Game.Tests;

/// <summary>The title's commands against the game's own server.</summary>
public sealed class TitleCommandTests
{
    static TitleControllerAccessor Commands => NetManager.Inst.Title;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_new_player_gets_an_account_and_the_master_data(bool isEnciphered)
    {
        using var game = TestGame.Start(fresh: true, enciphered: isEnciphered, scene: "Empty");
        var data = Common.Inst.Data;
        var firstKeys = data.CryptKeys;
        PlexonInitializer.CreateInitializer().Initialize(static (_, _) => { });
        FramesUntil(static () => Lumo.App.Environment.RootURL.Length > 0 && PlexonInitializer.Initialized);

        Send(Commands.GetStartCode());
        Assert.Equal(isEnciphered, firstKeys != data.CryptKeys);
        Send(Commands.GetServerTime());
        Assert.Equal(FreshStart.UsualDate, data.ServerTime, TimeSpan.FromMinutes(1));

        var isSignedIn = false;
        DorvAuthApi.CreateApi().Login(DorvAuthApi.LoginType.GUEST_LOGIN, (success, _) => isSignedIn = success);
        FramesUntil(() => isSignedIn);
        (bool, bool)? account = null;
        Send(Commands.CheckAccount((isUser, isInvalid) => account = (isUser, isInvalid)));
        Assert.Equal((false, false), account);
        Send(Commands.CreateAccount(static _ => { }));
        Assert.NotEqual(0, data.User.UserID);
        Assert.NotEmpty(data.FriendDataList);

        Send(Commands.GetMasterData());
        Assert.NotEmpty(data.AllCharacterBaseDataList);
        Assert.NotEmpty(data.CharacterStateModesMatrixDataList);
        Assert.NotEmpty(data.TipsDataList);
        Assert.NotEqual(0, Prefs.Load<AppData>(Lumo.App.Environment.AppDataKey)!.MasterDataVersion);
    }

    static void Send(int connectID)
    {
        var call = ServerCall.SendQuietly(connectID);
        FramesUntil(() => call.IsOver || ErrorDialogManager.Inst.IsOpen);
        Assert.Equal(ResultCode.SUCCESS, call.Code);
    }
}
