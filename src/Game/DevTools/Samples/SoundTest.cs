/*
 * Two countdowns hand over to each other: StartBGM sets the first, and whichever runs out starts
 * the other's music and sets the other to five seconds. Before StartBGM both are 0, so updates do
 * nothing. The sound buttons don't touch this cycle.
 */
using static Lumo.AppDefine;
using static Lumo.SoundManager;

namespace Lumo;

/// <summary>Lets the play's two pieces of music alternate, and plays sounds on each channel.</summary>
public sealed class SoundTest : Component
{
    const float PhaseSeconds = 5;
    const float FadeSeconds = 0.5f;

    /// <summary>What is left of the phase that runs, of which the other one is 0.</summary>
    float _defaultTime;
    float _feverTime;

    public void StartBGM()
    {
        Log.Info("PlayBGM1");
        Inst.PlayBGM(BGM.PUZZLE, fadeTime: 0, fromTimeKept: false);
        // Also restarts the cycle during the fever phase, as the update looks at this countdown
        // first.
        _defaultTime = PhaseSeconds;
    }

    public void PlaySE0() => Play(SE.PIECE_UNION, SEType.None);

    public void PlaySE1() => Play(SE.BOMB_EXPLODE1, SEType.BombTouch);

    public void PlaySE2() => Play(SE.PIECE_UNION, SEType.PieceUnion);

    public void PlaySE3() => Play(SE.BOMB_EXPLODE1, SEType.BombExplode);

    public void PlaySE4() => Play(SE.PIECE_UNION, SEType.Skill);

    protected override void OnStart() => Inst.PreloadForScene(BGM.PUZZLE, BGM.FEVER, SE.PIECE_UNION, SE.BOMB_EXPLODE1);

    protected override void OnUpdate()
    {
        if (_defaultTime > 0)
        {
            _defaultTime -= Time.Delta;
            // An overshoot, say -0.01, isn't carried over: the next phase gets its full 5 s.
            if (_defaultTime > 0)
                return;
            Inst.PlayBGM(BGM.FEVER, FadeSeconds, fromTimeKept: false);
            _feverTime = PhaseSeconds;
        }
        else if (_feverTime > 0)
        {
            _feverTime -= Time.Delta;
            if (_feverTime > 0)
                return;
            Inst.PlayBGM(BGM.PUZZLE, FadeSeconds, fromTimeKept: true);
            _defaultTime = PhaseSeconds;
        }
    }

    /// <summary>
    /// The manager may be gone before this component, hence OrNone.
    /// </summary>
    protected override void OnDestroy() => Inst.OrNone()?.StopBGM(0);

    static void Play(string name, SEType channel) => Inst.PlaySE(name, channel, volume: 1, cooldown: 0);
}
