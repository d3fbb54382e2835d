using System.Numerics;

namespace Lumo;

/// <summary>A coin that flies to the counter, rings, hops once and rests.</summary>
public sealed class PuzzleCoinEffectController : PuzzleEffectController
{
    /// <summary>The shares of its lifetime that the flight and the hop take.</summary>
    const float SPLIT_PROGRESS1 = 0.4f;
    const float SPLIT_PROGRESS2 = 0.3f;

    const float HopHeight = 0.5f;

    bool _isPlaySE;

    public override void OnInit()
    {
        base.OnInit();
        _isPlaySE = false;
    }

    protected override void OnUpdateMove(float progress)
    {
        if (progress <= SPLIT_PROGRESS1)
        {
            base.OnUpdateMove(progress / SPLIT_PROGRESS1);
            return;
        }
        var hop = MathF.Min(1, (progress - SPLIT_PROGRESS1) / SPLIT_PROGRESS2);
        Place.Position = Target!.Value + new Vector3(0, 4 * hop * (1 - hop) * HopHeight, 0);
        if (_isPlaySE)
            return;
        _isPlaySE = true;
        var cooldown = PuzzleManager.Inst!.Settings.SECoinCooldown;
        SoundManager.Inst.PlaySE(AppDefine.SE.COIN_GET, SoundManager.SEType.Voice2, cooldown: cooldown);
    }
}
