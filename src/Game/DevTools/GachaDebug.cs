/*
 * Opens gacha dialogs straight from home, each with data asked from the server just before. Both
 * ways hide the choices, wait for the reply and stop if there is none. The top page also changes
 * the room and the music and restores both afterwards, while the exchange leaves them alone.
 */
using static Lumo.AppDefine;

namespace Lumo;

/// <summary>
/// A developer's button at home, for what no player's way leads to: the gacha's top page, the multiple draw and the
/// point exchange. It exists only in a developer's world.
/// </summary>
public sealed class GachaDebug : Component
{
    public SceneObject Choices { get; set; } = null!;

    public void OnToggle() => Choices.Active = !Choices.Active;

    public void OnTopPage() => Start(OpenTopPage(startsMultiDraw: false));

    public void OnMultiDraw() => Start(OpenTopPage(startsMultiDraw: true));

    public void OnExchange() => Start(OpenExchange());

    protected override void OnCreate()
    {
        if (!SharedSettings.Current.Developer)
            Object.Destroy();
    }

    IEnumerator<Wait> OpenTopPage(bool startsMultiDraw)
    {
        Choices.Hide();
        DBResult? catalogue = null;
        yield return ServerCall.Send(NetManager.Inst.Gacha.GetGachaData(result => catalogue = result));
        // Checked before the room is touched, so a failed request leaves home as it was.
        if (catalogue is null)
            yield break;
        RoomController.Inst!.SetRoomCharacterUnactive();
        PlayMusic(BGM.CHARACTER);
        // Waited for, because the lines after it bring back the characters and home's music and
        // must not run while the page is open.
        yield return new HomeDialog { Mode = DisplayMode.GACHA }.Open<GachaTopDialog>(GachaTopDialog.PATH, page =>
        {
            // Must come before the draw, which does nothing as long as no box has been chosen.
            page.SetGachaData(catalogue);
            if (startsMultiDraw)
                page.OpenGachaConfirmDialog(isMulti: true);
        });
        RoomController.Inst!.SetRoomCharacterActive(isFurnitureChanged: false);
        PlayMusic(BGM.HOME);
    }

    IEnumerator<Wait> OpenExchange()
    {
        Choices.Hide();
        DBResult? offers = null;
        yield return ServerCall.Send(NetManager.Inst.Gacha.GetExchangeData(result => offers = result));
        if (offers is not null)
            new HomeDialog { Mode = DisplayMode.GACHA, Center = null }.Open<GachaPointExchangeDialog>(
                GachaPointExchangeDialog.PATH,
                exchange => exchange.SetData(new GachaData().SetExchangeData(offers))
            );
    }

    static void PlayMusic(string name) =>
        SoundManager.Inst.PlayBGM(name, GachaAnimationManager.MusicFadeSeconds, fromTimeKept: true);
}
