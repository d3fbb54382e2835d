namespace Lumo;

/// <summary>
/// A prototype of the character beside the board: it hops when the skill's gauge grows, and keeps hopping while the
/// gauge is full. The play itself doesn't use it.
/// </summary>
public sealed class PuzzleCharacterManager(SceneObject character)
{
    CharacterStateBase _state = new CharacterStateWait(character);
    CharacterStateID _stateID = CharacterStateID.Wait;

    public enum CharacterStateID
    {
        Wait = 0,
        Jump = 1,
        SkillGaugeMax = 2,
        WaitSkill = 3,
        UseSkill = 4,
        ReturnToWait = 5,
    }

    /// <summary>Setting the state that is there already does nothing.</summary>
    public CharacterStateID StateID
    {
        get => _stateID;
        set
        {
            if (value == _stateID)
                return;
            // It ends first, so that the next one remembers the place of rest and no point in mid-hop.
            _state.OnEnd();
            _stateID = value;
            _state = Create(value);
            _state.OnStart();
        }
    }

    public void Update(float delta)
    {
        _state.Update(delta);
        if (_state.IsEnd)
            StateID = _state.NextState;
    }

    public void OnAddSkillGauge()
    {
        if (StateID == CharacterStateID.Wait)
            StateID = CharacterStateID.Jump;
    }

    public void OnSkillGaugeMax()
    {
        if (StateID is CharacterStateID.Wait or CharacterStateID.Jump)
            StateID = CharacterStateID.SkillGaugeMax;
    }

    public void OnUseSkill()
    {
        if (StateID == CharacterStateID.WaitSkill)
            StateID = CharacterStateID.UseSkill;
    }

    CharacterStateBase Create(CharacterStateID id) =>
        id switch
        {
            CharacterStateID.Jump => new CharacterStateJump(character),
            CharacterStateID.SkillGaugeMax => new CharacterStateSkillGaugeMax(character),
            CharacterStateID.WaitSkill => new CharacterStateWaitSkill(character),
            CharacterStateID.UseSkill => new CharacterStateUseSkill(character),
            CharacterStateID.ReturnToWait => new CharacterStateReturnToWait(character),
            _ => new CharacterStateWait(character),
        };
}
