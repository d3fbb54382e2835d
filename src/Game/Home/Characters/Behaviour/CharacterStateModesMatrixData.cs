namespace Lumo;

/// <summary>
/// What may follow a state that a character is in or looks at. Each column holds a
/// <see cref="StateTransition.CalculateMode"/>, and <see cref="NormalValue"/> is the weight of the main one.
/// </summary>
public sealed class CharacterStateModesMatrixData : BehaviourRow<CharacterStateModesMatrixData>
{
    public int Mode { get; set; }

    /// <summary>The number of the reference state, which is looked up by its name.</summary>
    public int Reference { get; set; }

    public string ReferenceState { get; set; } = "";
    public int NormalValue { get; set; }
    public int None { get; set; }

    public override CharacterStateModesMatrixData SetData(DBResult r)
    {
        Mode = r.GetValue("MODE", 0);
        Reference = r.GetValue("REFERENCE", 0);
        ReferenceState = r.GetValue("REFERENCE_STATE", "");
        NormalValue = r.GetValue("NORMAL_VALUE", 0);
        None = r.GetValue("USE_MODE1", 0);
        return base.SetData(r);
    }
}
