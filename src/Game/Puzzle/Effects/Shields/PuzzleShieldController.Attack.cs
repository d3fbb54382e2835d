using System.Numerics;

namespace Lumo;

// The attack gauge. Each time it is full it breaks a point of the stock or, if there is none, hits the other side.
public sealed partial class PuzzleShieldController
{
    /// <summary>Seconds after an attack in which the next one counts to the same burst.</summary>
    const float BurstTime = 1;

    int _sendGaugeValue;

    int _ballCount;

    /// <summary>The attacks of the present burst.</summary>
    int _sendStock;
    float _sendStockDisplayTime;

    public Image ImageGauge { get; set; } = null!;
    public Label TextSendStock { get; set; } = null!;

    /// <summary>Where attacks start. Its animator hears "send".</summary>
    public Animator AttackGauge { get; set; } = null!;

    public SceneObject AttackTargetMulti { get; set; } = null!;
    public SceneObject AttackTargetBoss { get; set; } = null!;

    Vector3 AttackTarget => (Play.IsMultiPlay ? AttackTargetMulti : AttackTargetBoss).Place.Position;

    public void AddAttackGauge(int value)
    {
        (var full, _sendGaugeValue) = Math.DivRem(_sendGaugeValue + value, Math.Max(1, Settings.BattleGaugeMax));
        var broken = Math.Min(full, _receiveStock);
        for (var i = 0; i < full; i++)
        {
            if (i < broken)
                ThrowBall(StockPosition, OnStockHit);
            else
                ThrowBall(AttackTarget, OnTargetHit);
        }
        if (full > 0)
        {
            (_sendStock, _sendStockDisplayTime) = (_sendStock + full, BurstTime);
            AttackGauge.SetTrigger("send");
        }
        if (broken > 0)
            CancelStock(broken);
        ShowGauge();
    }

    /// <summary>Deals attacks to the boss, or sends them to the rival.</summary>
    public void SendShiled(int count)
    {
        if (Play.IsBoss)
            Play.Event.Boss?.Damage(count);
        else if (Play.IsMultiPlay)
            Play.MultiPlay.SendGameData(count, jammerPoint: 0, PuzzleMultiPlayController.ClockTime);
    }

    /// <summary>A ball is started where it will end, and is given the place that it comes from.</summary>
    void ThrowBall(Vector3 goal, Action<PuzzleEffectController> onArrival)
    {
        if (Effects?.InvokeEffect(goal, BallEffect) is not { } ball)
            return;
        _ballCount++;
        ball.SetTarget(AttackGauge.Place.Position);
        ball.OnFinishMove += arrived =>
        {
            _ballCount--;
            onArrival(arrived);
        };
    }

    void OnTargetHit(PuzzleEffectController ball)
    {
        if (!Settings.IsChargeAttackPointByGauge)
            return;
        Effects?.InvokeEffect(ball.Pos, HammerEffect);
        PlaySound(AppDefine.SE.PICO_HAMMER2);
        SendShiled(1);
    }

    void ForgetBurst()
    {
        if (_sendStockDisplayTime <= 0 || (_sendStockDisplayTime -= Time.Delta) > 0)
            return;
        _sendStock = 0;
        TextSendStock.Text = "0";
    }

    void ShowGauge()
    {
        TextSendStock.Text = $"{_sendStock}";
        ImageGauge.FillAmount = (float)_sendGaugeValue / Math.Max(1, Settings.BattleGaugeMax);
    }
}
