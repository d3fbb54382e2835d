namespace Lumo;

/// <summary>Runs the script of one piece, of the skill or of a lesson, a physics step at a time.</summary>
public sealed partial class PieceScript
{
    public bool IsActive => false;

    public bool UnderSkill => false;

    public void Release() { }

    public void SetEvent(Event ev, PieceScript? calledBy) { }

    public void Init(
        IPieceController controller,
        PieceStatus status,
        Tamrin.Ralto.Tessel.ScriptVariableManager variableManager
    ) { }

    public bool OnFixedUpdate(PiecePlaceKey cell) => false;
}
