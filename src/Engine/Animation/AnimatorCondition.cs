namespace Engine;

/// <summary>What must hold for a transition: a trigger that is set ('!'), or a value that is '=', '&lt;' or '&gt;' another.</summary>
/// <param name="Parameter">The parameter's number in the controller.</param>
readonly record struct AnimatorCondition(int Parameter, char Test, float Value)
{
    public bool IsTrigger => Test == '!';

    public bool Holds(float value) =>
        Test switch
        {
            '!' => value != 0,
            '=' => value == Value,
            '<' => value < Value,
            _ => value > Value,
        };
}
