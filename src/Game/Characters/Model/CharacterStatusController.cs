using static Lumo.CharacterController;

namespace Lumo;

/// <summary>How rested and how well fed a character is. Activity tires it and sleep restores it; time makes it hungry.</summary>
public sealed class CharacterStatusController : Component
{
    const float TickSeconds = 1;

    const int MaxStamina = 100;
    const int StaminaPerTickAsleep = 3;

    const int MaxSatiety = 100;
    const int FullFrom = 70;
    const int HungryUpTo = 20;
    const int CandySatiety = 30;
    const int CakeSatiety = 50;
    const int TicksPerSatietyPoint = 60;

    /// <summary>For how long a full character hums at a time.</summary>
    const float HummingSeconds = 10;

    /// <summary>What a state takes of the stamina, once.</summary>
    static readonly Dictionary<State, int> StaminaCosts = new()
    {
        [State.STAND] = 3,
        [State.SIT] = 2,
        [State.JOY] = 10,
        [State.DANCE] = 10,
        [State.WALK] = 5,
        [State.RUN] = 6,
    };

    int _stamina = MaxStamina;
    int _satiety;
    int _satietyHandlerCounter;
    float _time;

    public CharacterController BaseControlller { get; internal set; } = null!;

    /// <summary>The current state has been paid for.</summary>
    public bool StaminaSubstracted { get; set; }

    public bool IsStaminaMax => _stamina >= MaxStamina;
    public bool IsStaminaOut => _stamina <= 0;
    public bool IsHungry => _satiety <= HungryUpTo;
    public bool IsFull => _satiety >= FullFrom;

    bool FeelsLikeHumming =>
        IsFull
        && BaseControlller
            is {
                CurrentTouchEffect: null,
                Interrupting: false,
                CurrentState: not (State.SLEEP or State.GRAB or State.ANGRY)
            };

    public void setInitialSatiety(int satiety) => _satiety = satiety;

    public void StatietyUp(int ID) =>
        _satiety = Math.Min(_satiety + (ID == AppDefine.SWEETS_CANDY_ID ? CandySatiety : CakeSatiety), MaxSatiety);

    protected override void OnUpdate()
    {
        _time += Time.Delta;
        if (_time < TickSeconds)
            return;
        _time = 0;
        TickStamina();
        TickSatiety();
    }

    void TickStamina()
    {
        if (BaseControlller.CurrentState == State.SLEEP && !IsStaminaMax)
            _stamina = Math.Max(_stamina, 0) + StaminaPerTickAsleep;
        else if (!StaminaSubstracted && StaminaCosts.TryGetValue(BaseControlller.CurrentState, out var cost))
            (_stamina, StaminaSubstracted) = (_stamina - cost, true);
    }

    void TickSatiety()
    {
        if (++_satietyHandlerCounter == TicksPerSatietyPoint)
            (_satiety, _satietyHandlerCounter) = (Math.Max(_satiety - 1, 0), 0);
        if (FeelsLikeHumming && BaseControlller.IsRoomCharacter)
            TouchEffectController.Inst?.PlayEffectWithSpecificTime(
                BaseControlller,
                TouchEffectController.EffectType.MUSIC,
                HummingSeconds
            );
    }
}
