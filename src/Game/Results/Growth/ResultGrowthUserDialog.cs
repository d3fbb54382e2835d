using System.Numerics;
using static Lumo.AppDefine;

namespace Lumo;

/// <summary>Celebrates the player's new level. YES is the wish to tell friends of it, NO closes.</summary>
public sealed class ResultGrowthUserDialog : BaseDialog
{
    /// <summary>Seconds from one gift to the next, and from the last to the buttons.</summary>
    const float GiftInterval = 0.25f;
    const float ButtonDelay = 1.2f;

    /// <summary>How much shorter the window is without these parts.</summary>
    const float ReleaseHeight = 68;
    const float NoticePartHeight = 190;

    public BigNumber Level { get; set; } = null!;
    public SceneObject LevelMax { get; set; } = null!;
    public Label ScoreBonus { get; set; } = null!;
    public Label Opals { get; set; } = null!;
    public Label Hearts { get; set; } = null!;

    /// <summary>The rows of the three texts above, in the order in which they appear.</summary>
    public SceneObject[] Gifts { get; set; } = [];
    public Label Release { get; set; } = null!;

    /// <summary>What has no place in the first tutorial: the unlocked feature, and the button that tells friends.</summary>
    public SceneObject NoticePart { get; set; } = null!;
    public SceneObject Cheer { get; set; } = null!;
    public SceneObject ButtonTell { get; set; } = null!;
    public SceneObject ButtonClose { get; set; } = null!;

    public void Init(PuzzleEndData endData)
    {
        var growth = endData.UserGrowth;
        Level.Value = growth.After.LV;
        LevelMax.Active = growth.After.LV == LV_USER_MAX;
        ScoreBonus.Text = $"{growth.AfterLVBonusRatio:0%}";
        Opals.Text = $"{growth.LVUpOpal}個プレゼント";
        Hearts.Text = $"{growth.LVUpHeart}個";
        ShowNotices(TakeReleaseNotice());
        Start(Reveal());
    }

    void ShowNotices(string? release)
    {
        NoticePart.Active = Common.Inst.Data.User.IsPastIntro;
        Release.Text = release ?? "";
        Release.Object.Parent!.Active = release is not null;
        if (!Release.Object.IsShown)
            _window.Place.Size -= new Vector2(0, NoticePart.Active ? ReleaseHeight : NoticePartHeight);
    }

    /// <summary>The first feature that waits to be announced, which then waits no longer.</summary>
    static string? TakeReleaseNotice()
    {
        var hub = Common.Inst;
        if (hub.ShowSystemReleaseNoticeBoost == LV_SYSTEM_RELEASE_NOTICE_BOOST)
        {
            hub.ShowSystemReleaseNoticeBoost = LV_SYSTEM_RELEASE_NOTICE_NOT_NEED;
            return "おたすけアイテムがアンロック！";
        }
        if (hub.ShowSystemReleaseNoticeEXItem == LV_SYSTEM_RELEASE_NOTICE_EX_ITEM)
        {
            hub.ShowSystemReleaseNoticeEXItem = LV_SYSTEM_RELEASE_NOTICE_NOT_NEED;
            return "スペシャル玉がアンロック！";
        }
        if (hub.ShowSystemReleaseNoticeFurniture == LV_SYSTEM_RELEASE_NOTICE_ROOM)
        {
            hub.ShowSystemReleaseNoticeFurniture = LV_SYSTEM_RELEASE_NOTICE_NOT_NEED;
            return "ルーム編集がアンロック！";
        }
        return null;
    }

    IEnumerator<Wait> Reveal()
    {
        ButtonTell.Hide();
        ButtonClose.Hide();
        yield return new WaitForAnimation(_animator);
        Cheer.Show();
        SoundManager.Inst.PlaySE(SE.USER_LV_UP);
        foreach (var gift in Gifts)
        {
            gift.Show();
            yield return Wait.RealSeconds(gift == Gifts[^1] ? ButtonDelay : GiftInterval);
        }
        ButtonTell.Show();
        ButtonClose.Show();
    }
}
