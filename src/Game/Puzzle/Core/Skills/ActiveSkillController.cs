namespace Lumo;

/// <summary>The leader's skill: its gauge, its cut-in and its script.</summary>
public sealed class ActiveSkillController : Component
{
    public PieceScript Script { get; } = new();
    public PuzzleCharacterObject Character { get; private set; } = null!;
    public float TimeLeft { get; private set; }
    public bool IsAwaked => true;
    public bool IsInited { get; private set; }
    public bool IsOpened { get; private set; }
    public bool IsUnionLock => false;
    public int UseSkillCount { get; private set; }

    public void PrepareBoost() { }

    public void Charge(int skillPoint) { }

    public void OnButtonActiveSkill() { }

    public bool SetGameEnd() => false;

    public void SetGoHome() { }

    public PieceProfile Profile { get; private set; } = null!;
    public PiecePlaceKey PlaceKey { get; private set; }

    public void Init(PieceProfile profile, PiecePlaceKey key) => (Profile, PlaceKey) = (profile, key);
}
