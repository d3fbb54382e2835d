using Tamrin.Ralto.Tessel;
using SEType = Lumo.SoundManager.SEType;

namespace Lumo;

/// <summary>
/// The leader's skill: its gauge, its button and the leader beside the board. What it does is up to its script, which
/// runs as if it were a piece in the middle of the board.
/// </summary>
public sealed partial class ActiveSkillController : Component
{
    ScriptVariableManager _variables = null!;
    RangeIntValue _power;
    bool _isHolding;
    int _intimacyLV = 1;

    /// <summary>With more power than this at the end, the skill has earned a last bonus.</summary>
    int _lastUsePower;

    public Button Button { get; set; } = null!;

    public Image Fill { get; set; } = null!;

    /// <summary>The stage, with an animator and a child "Root".</summary>
    public SceneObject MainObject { get; set; } = null!;

    public SceneObject GaugeFullEffect { get; set; } = null!;

    public SceneObject StartSkillEffect { get; set; } = null!;

    public SceneObject UnderSkillEffect { get; set; } = null!;

    /// <summary>The leader's kind of piece.</summary>
    public PieceProfile Profile { get; private set; } = null!;

    public PieceStatus Status { get; } = new();

    public PieceScript Script { get; } = new();

    public PiecePlaceKey PlaceKey { get; private set; }

    public ActiveSkillCharacter Character { get; private set; } = null!;

    /// <summary>The seconds that the skill stays open.</summary>
    public float TimeLeft { get; private set; }

    public bool IsAwaked { get; private set; }

    public bool IsInited { get; private set; }

    public bool IsOpened { get; private set; }

    /// <summary>The play is over but for its last bonus.</summary>
    public bool IsGameEnd { get; private set; }

    public int UseSkillCount { get; private set; }

    public int SkillPower => _power.Value;

    /// <summary>The gauge is full, and the last use is over.</summary>
    bool CanFire => IsInited && _power.IsMax && !IsOpened && !IsGameEnd && !Script.UnderSkill;

    static PuzzleManager Play => PuzzleManager.Inst!;

    bool IsAuto => Profile.ActiveSkill.IsAuto;

    public void Init(PieceProfile profile, PiecePlaceKey key)
    {
        (Profile, PlaceKey) = (profile, key);
        Status.Init();
        Status.LastPlaceKey = key;
        Script.Init(this, Status, _variables);
        _power = new RangeIntValue(0, profile.ActiveSkill.NeedSP, 0);
        _lastUsePower = profile.ActiveSkill.NeedSP / 4;
        Button.Interactable = false;
        Character = new ActiveSkillCharacter(MainObject, profile.ID);
        _intimacyLV = Common.Inst.Data.GetCharacterData(profile.ID)?.IntimacyLV ?? _intimacyLV;
        IsInited = true;
    }

    /// <summary>Shows the gauge full before the play begins; the play charges it at GO.</summary>
    public void PrepareBoost()
    {
        _power.CheckUpdated();
        Fill.FillAmount = 1;
        Character.PrepareBoost();
    }

    public void Charge(int skillPoint)
    {
        if (IsGameEnd)
            return;
        _power.Increase(skillPoint);
        if (!_power.IsMax || Button.Interactable)
            return;
        SoundManager.Inst.PlaySE(AppDefine.SE.SKILL_CHARGE, SEType.Skill);
        if (IsAuto)
        {
            OnAutoActiveSkill();
            return;
        }
        Button.Interactable = true;
        Character.SetMotion("full");
        GaugeFullEffect.Show();
    }

    public void OnButtonActiveSkill()
    {
        if (!CanFire)
            return;
        Button.Interactable = false;
        Play.Guide.Reset();
        GaugeFullEffect.Hide();
        // Showing it anew plays it anew.
        StartSkillEffect.Hide();
        StartSkillEffect.Show();
        Fire(SEType.BombTouch);
    }

    /// <summary>Keeps the skill open for so many seconds. False if it is open already.</summary>
    public bool OpenActiveSkill(float duration)
    {
        if (!(duration > 0) || IsOpened)
            return false;
        (TimeLeft, IsOpened) = (duration, true);
        UnderSkillEffect.Show();
        return true;
    }

    /// <summary>Restores the settings, and raises SKILL_END, in which the script undoes the rest.</summary>
    public void CloseActiveSkill()
    {
        if (!IsOpened)
            return;
        Play.Settings.RestoreForSkill();
        if (Play.BgEffect.IsOpened)
        {
            Play.BgEffect.Close();
            Play.Fever.SetEffectAtSkill(false);
        }
        (TimeLeft, IsOpened) = (0, false);
        UnderSkillEffect.Hide();
        Script.SetEvent(PieceScript.Event.SKILL_END, Script);
    }

    /// <summary>A skill that the player fires holds the board while its SKILL block runs.</summary>
    public void HoldBoard(bool holds)
    {
        // A closed board is held for good: the end of a pause must not unlock it or light its fuses again.
        if (IsAuto || holds == _isHolding || holds && !Play.IsOpened)
            return;
        _isHolding = holds;
        Play.IsSkillPause = holds;
        Play.Hierarchy.ScreenLock.Active = holds || !Play.IsOpened || Play.IsTimeUp;
    }

    /// <summary>Ends charging and firing. True if the gauge holds enough for a last bonus.</summary>
    public bool SetGameEnd()
    {
        IsGameEnd = true;
        Button.Interactable = false;
        Character.SetMotion("last");
        GaugeFullEffect.Hide();
        return _power.Value > _lastUsePower;
    }

    public void SetGoHome() => Character.SetMotion("end");

    protected override void OnCreate()
    {
        Button.Clicked.Add(OnButtonActiveSkill);
        Button.Interactable = false;
        _variables = Object.GetOrAdd<ScriptVariableManager>();
        _variables.SetAppVariableConnector(this);
        IsAwaked = true;
    }

    protected override void OnUpdate()
    {
        if (!IsInited)
            return;
        // Whoever buys more time finds the skill as it was at the bell, unless it has gone on uniting pieces.
        var isHeld = Play.UnderTimeExtentionDialog && !Settings.SkillAutoUnion;
        if (TimeLeft > 0 && !isHeld && (TimeLeft -= Time.Delta) <= 0)
            CloseActiveSkill();
        if (_power.CheckUpdated())
            Fill.FillAmount = _power.Ratio;
        if (IsAuto)
            OnAutoActiveSkill();
    }

    /// <summary>Each blast of the skill is a chain of its own: one that joined the last would get no result.</summary>
    protected override void OnStep()
    {
        if (Status.ScoreLink.Chain.IsFixed)
            Status.ScoreLink = new PuzzleScoreLink();
    }

    protected override void OnDestroy() => Script.Release();

    /// <summary>A gauge that isn't full any more takes its call back.</summary>
    void SetPower(int power)
    {
        _power.Update(power);
        if (_power.IsMax)
            return;
        Button.Interactable = false;
        GaugeFullEffect.Hide();
    }

    void OnAutoActiveSkill()
    {
        if (CanFire)
            Fire(SEType.Skill);
    }

    void Fire(SEType channel)
    {
        SoundManager.Inst.PlaySE(AppDefine.SE.SKILL_START, channel);
        _power.ForceMin();
        Script.SetEvent(PieceScript.Event.SKILL, Script);
        UseSkillCount++;
    }
}
