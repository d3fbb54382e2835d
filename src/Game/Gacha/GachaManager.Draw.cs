using static Lumo.AppDefine;

namespace Lumo;

public sealed partial class GachaManager
{
    /// <summary>
    /// A guided player draws once. A quick second tap, as the result closes, would bring the question again, and the hint
    /// that comes then lets nobody answer it.
    /// </summary>
    public void OnGachaButton()
    {
        if (Data.User.IsPastIntro || GachaDraw.IsTutorialDraw)
            OpenGachaConfirmDialog();
    }

    /// <summary>Begins a draw from the box on show.</summary>
    public void OpenGachaConfirmDialog()
    {
        if (GetGachaInfo(_gachaType) is { } box)
            Start(StartGacha(new GachaDraw(_gachaData, box, isMulti: false)));
    }

    IEnumerator<Wait> StartGacha(GachaDraw draw)
    {
        yield return Start(draw.Confirm());
        if (!draw.IsConfirmed)
            yield break;
        _isDrawing = true;
        yield return Start(Draw(draw));
        _isDrawing = false;
        if (draw.WantsAnother)
            OpenGachaConfirmDialog();
    }

    IEnumerator<Wait> Draw(GachaDraw draw)
    {
        yield return Start(draw.Buy());
        if (draw.Code == ResultCode.GACHA_SEASON_OUT)
            OnReturnButton();
        if (draw.Result is not { } result)
            yield break;
        yield return Start(GachaAnime(draw.Box, result));
        UpdateGachaTypeUI(draw.Box);
        // A first draw can't be repeated, and would leave the shop's way back in view beside its own.
        ButtonCenter.Object.Active = Common.Inst.Data.User.IsPastIntro;
        var showing = draw.OpenResultDialog();
        BingoDialog.ShowNews(ButtonCenter, evenWithoutClear: true);
        yield return showing;
        ButtonCenter.Object.Show();
    }

    /// <summary>Ends as the cover begins to go, so that the result opens with it.</summary>
    IEnumerator<Wait> GachaAnime(GachaInfo box, GachaResultData result)
    {
        yield return SceneChanger.Inst.FadeOut(FadeSeconds);
        UIRoot.Hide();
        yield return Start(GachaAnimationManager.Play(box.GachaType, result, isCanNotSkip: false));
        UIRoot.Show();
        SoundManager.Inst.PlayBGM(BGM.CHARACTER, GachaAnimationManager.MusicFadeSeconds, fromTimeKept: true);
        SceneChanger.Inst.FadeIn(FadeSeconds);
    }
}
