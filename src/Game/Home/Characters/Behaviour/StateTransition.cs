using static Lumo.CharacterController;

namespace Lumo;

/// <summary>The behaviour tables: how likely each next state is for a character, given what it and another one do.</summary>
public sealed class StateTransition
{
    const float AllWeight = 100;

    static readonly (State, float)[] FirstStates = [(State.SLEEP, 30), (State.SIT, 40), (State.STAND, 30)];

    /// <summary>For each personality, how it takes each state of another character.</summary>
    readonly List<Dictionary<State, StateSelectPattern>> _selectModes;

    readonly Dictionary<(StateSelectPattern, State), CharacterStateModesMatrixData> _rows = [];

    public StateTransition(
        IEnumerable<CharacterStateModesData> modes,
        IEnumerable<CharacterStateModesMatrixData> matrix
    )
    {
        _selectModes = [.. modes.Select(PatternsOf)];
        foreach (var row in matrix)
        {
            if (Enum.TryParse<State>(row.ReferenceState, out var reference))
                _rows[((StateSelectPattern)row.Mode, reference)] = row;
        }
    }

    /// <summary>How a character takes what another does: it goes its own way, joins in, or can't stand it.</summary>
    public enum StateSelectPattern
    {
        NORMAL = 1,
        HANDLE = 2,
        REFUSE = 3,
    }

    /// <summary>What a state gets of a row's weight: nothing, the most, or an equal share of the rest.</summary>
    public enum CalculateMode
    {
        ZERO = 0,
        MAIN = 1,
        SUB = 2,
    }

    /// <summary>Draws the state with which a character begins.</summary>
    public static State Begin(CharacterController character) =>
        character.CharacterType == CharacterController.Type.EVENT ? State.STAND : RandomSelect(FirstStates);

    /// <summary>Draws what a character does next. None if the tables have no answer.</summary>
    /// <param name="reference">The one that it looks at: another, itself or nobody.</param>
    public State Draw(CharacterController self, CharacterController? reference)
    {
        var own = self.CurrentState;
        if (own == State.SLEEP && self.CharacterStatus.IsStaminaMax)
            return State.SIT;
        var (pattern, seen) =
            own == State.SLEEP ? (StateSelectPattern.REFUSE, ChooseOtherCharacter(self).CurrentState)
            : reference is null || reference == self ? (StateSelectPattern.NORMAL, own)
            : (PatternFor(self.CharacterPersonality, reference.CurrentState), reference.CurrentState);
        var next = RandomSelect(
            CreateStateTransitionList(pattern, pattern == StateSelectPattern.NORMAL ? own : seen, self.Whim)
        );
        return next != State.NONE
            ? next
            : RandomSelect(CreateStateTransitionList(StateSelectPattern.NORMAL, own, self.Whim));
    }

    /// <summary>
    /// The weights of a row in the order of the draw. Whim takes from the main choice and gives to the others; the weight
    /// of <see cref="State.NONE"/> is that of going one's own way after all.
    /// </summary>
    public (State State, float Weight)[] CreateStateTransitionList(
        StateSelectPattern pattern,
        State referenceState,
        int whim
    )
    {
        if (!_rows.TryGetValue((pattern, AsMood(referenceState)), out var row))
            return [];
        var targets = TargetsOf(row);
        float mainValue = Math.Max(row.NormalValue - whim, 0);
        var subValue = (AllWeight - mainValue) / targets.Count(static target => target.Mode == (int)CalculateMode.SUB);
        return Array.ConvertAll(targets, target => (target.State, WeightOf((CalculateMode)target.Mode)));

        float WeightOf(CalculateMode mode) =>
            mode switch
            {
                CalculateMode.MAIN => mainValue,
                CalculateMode.SUB => subValue,
                _ => 0,
            };
    }

    /// <summary>The roll stops short of 100, so weights that miss that sum by rounding still give a state.</summary>
    static State RandomSelect((State, float)[] weights) =>
        WeightedDraw.Pick(weights, Luck.Rules.Next(1, 100), State.NONE);

    /// <summary>The tables know only the states that can be drawn; the others look like one of these.</summary>
    static State AsMood(State state) =>
        state switch
        {
            State.GRAB => State.ANGRY,
            State.NONE or >= State.PECK => State.STAND,
            _ => state,
        };

    static CharacterController ChooseOtherCharacter(CharacterController self)
    {
        var others = RoomCharacterManager.Inst?.Residents ?? [];
        others.Remove(self);
        return others.Count == 0 ? self : others[Luck.Rules.Next(others.Count)];
    }

    static Dictionary<State, StateSelectPattern> PatternsOf(CharacterStateModesData row) =>
        new()
        {
            [State.STAND] = (StateSelectPattern)row.Stand,
            [State.SIT] = (StateSelectPattern)row.Sit,
            [State.SLEEP] = (StateSelectPattern)row.Sleep,
            [State.DANCE] = (StateSelectPattern)row.Dance,
            [State.WALK] = (StateSelectPattern)row.Walk,
            [State.RUN] = (StateSelectPattern)row.Run,
            [State.JOY] = (StateSelectPattern)row.Joy,
            [State.ANGRY] = (StateSelectPattern)row.Angry,
        };

    static (State State, int Mode)[] TargetsOf(CharacterStateModesMatrixData row) =>
        [
            (State.STAND, row.Stand),
            (State.SIT, row.Sit),
            (State.DANCE, row.Dance),
            (State.WALK, row.Walk),
            (State.RUN, row.Run),
            (State.JOY, row.Joy),
            (State.ANGRY, row.Angry),
            (State.SLEEP, row.Sleep),
            (State.NONE, row.None),
        ];

    StateSelectPattern PatternFor(int personality, State seen) =>
        _selectModes.ElementAtOrDefault(personality - 1)?.GetValueOrDefault(AsMood(seen)) ?? StateSelectPattern.NORMAL;
}
