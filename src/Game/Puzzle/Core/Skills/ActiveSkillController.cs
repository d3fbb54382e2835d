namespace Lumo;

/// <summary>The leader's skill: its gauge, its cut-in and its script.</summary>
public sealed class ActiveSkillController : Component
{
    public PieceProfile Profile { get; private set; } = null!;
    public PieceStatus Status { get; } = new();
    public PieceScript Script { get; } = new();
    public PiecePlaceKey PlaceKey { get; private set; }
    public PuzzleCharacterObject Character { get; private set; } = null!;
    public float TimeLeft { get; private set; }
    public bool IsAwaked => true;
    public bool IsInited { get; private set; }
    public bool IsOpened { get; private set; }
    public bool IsUnionLock => false;
    public int UseSkillCount { get; private set; }

    public void Init(PieceProfile profile, PiecePlaceKey key) { }

    public void PrepareBoost() { }

    public void Charge(int skillPoint) { }

    public void OnButtonActiveSkill() { }

    public bool SetGameEnd() => false;

    public void SetGoHome() { }
}
