using System.Numerics;
using Tamrin.Ralto.Tessel;

namespace Lumo;

/// <summary>One piece on the board: a creature, a bomb or an item. The same object lives many lives, out of the play's pool.</summary>
public sealed partial class PieceController : Component, IPieceController
{
    static int _pieceIDCounter;
    static int _bombIDCounter;

    ScriptVariableManager _variables = null!;
    SceneObject? _shield;

    public PieceAnimationController Animation { get; set; } = null!;
    public PieceMarkerController Marker { get; set; } = null!;
    public BombGaugeController Gauge { get; set; } = null!;

    /// <summary>Each life has its own.</summary>
    public int PieceID { get; private set; }

    /// <summary>Grows with each bomb of the play; -1 for a piece that is none.</summary>
    public int BombID { get; private set; }
    public PieceProfile Profile { get; private set; } = null!;
    public PieceStatus Status { get; } = new();
    public PieceScript Script { get; } = new();

    public bool IsPiece => true;
    public bool IsFree { get; private set; } = true;
    public bool IsBomb { get; private set; }
    public bool IsUnionLock { get; private set; }
    public bool IsShield { get; private set; }

    /// <summary>A shield is flying towards the piece.</summary>
    public bool IsShieldReserved { get; private set; }

    /// <summary>Part of a chain of explosions.</summary>
    public bool IsLinked => Status.ScoreLink.IsLinked;
    public bool IsSparked => Status.ScoreLink.IsSparked;

    /// <summary>Marked for removal from the board. The scene object lives on.</summary>
    public bool IsDestroyed => Status.DestroyTimeLeft.IsDestroyed;

    public bool CanTap => !IsUnionLock && !IsLinked && !IsDestroyed;
    public bool CanCharge => CanTap && !IsMoving;
    public bool CanChange => CanTap && !IsShield;
    public bool CanSpark => !IsUnionLock && !IsDestroyed && !IsShield;
    public bool CanUnionSource => CanChange && !IsBomb;
    public bool CanUnionCore => IsOpenCharacter && !IsMoving;
    public bool CanDirectBomb => IsOpenCharacter;
    public bool CanLink => IsOpenCharacter;
    public bool CanDrawLotsAsAll => IsOpenCharacter;
    public bool CanDrawLotsAsNatural => IsOpenCharacter && !IsBomb;
    public bool CanDrawLotsAsBomb => CanTap && IsBomb && !Profile.IsExtraItem;
    public bool CanShield => CanUnionSource && !IsShieldReserved;

    /// <summary>No item, and neither taken by anything nor shielded.</summary>
    bool IsOpenCharacter => CanChange && !Profile.IsExtraItem;

    static PuzzleManager Play => PuzzleManager.Inst!;

    public static void ResetCounters() => (_pieceIDCounter, _bombIDCounter) = (0, 0);

    /// <summary>Begins a life at a place.</summary>
    public void Create(PieceProfile profile, PiecePlaceKey key)
    {
        (IsFree, Profile, PieceID, BombID) = (false, profile, ++_pieceIDCounter, -1);
        Status.Init();
        Status.LastPlaceKey = key;
        Script.Init(this, Status, _variables);
        Place.LocalPosition = Play.PlaceKey2Pos(key);
        Object.Show();
        ResetLook();
    }

    /// <summary>Ends the life and goes back to the pool.</summary>
    public void Destroy()
    {
        (IsFree, IsMoving, IsUnionLock) = (true, false, false);
        Script.Release();
        Status.Release();
        CancelBomb();
        CancelShield();
        Gauge.SetBombLV(0);
        Park();
    }

    /// <summary>Waits out of sight.</summary>
    public void Park()
    {
        Place.LocalPosition = Play.Settings.PieceStandbyPos;
        Object.Hide();
    }

    public void SetSize(float size) => Place.LocalScale = new Vector3(size, size, 1);

    public void ChangeProfile(PieceProfile profile)
    {
        Profile = profile;
        RefreshSprite();
    }

    public void SetUnionLock(int unionID) => (Status.LastUnionID, IsUnionLock) = (unionID, true);

    public void CancelUnionLock() => IsUnionLock = false;

    /// <param name="isFreeze">A frozen bomb has no fuse.</param>
    public void SetBomb(int unionPieceCount, int bombLV, bool isFreeze)
    {
        (IsBomb, BombID) = (true, ++_bombIDCounter);
        (Status.LastUnionPieceCount, Status.BombLV) = (unionPieceCount, bombLV);
        Profile.UnionPieceCount += unionPieceCount;
        Profile.ErasePieceCount += unionPieceCount;
        Gauge.SetGauge(Play.DataAdapter.Puzzle.MaxBombTimeLeft, bonusTimeLeft: 0);
        if (isFreeze)
            Gauge.SetFreeze();
        CancelShield();
        RefreshSprite();
    }

    /// <summary>False if the bomb has that level already.</summary>
    public bool SetBombLV(int bombLV)
    {
        if (Status.BombLV == bombLV)
            return false;
        Status.BombLV = bombLV;
        RefreshSprite();
        return true;
    }

    public void CancelBomb() => (IsBomb, Status.LastUnionPieceCount) = (false, 0);

    /// <summary>
    /// The fuse has burnt down. Only the trigger of its group takes that, and fires. It waits for bombs that are falling,
    /// since they may not touch the others on their way.
    /// </summary>
    public bool OnTimeUpBombGauge()
    {
        if (
            !Status.IsBombGroupTrigger
            || Play.GetBombGroupPieceList(Status.LastBombGroupID).Exists(bomb => bomb.IsMoving)
        )
            return false;
        Script.SetEvent(PieceScript.Event.FIRE, Script);
        return true;
    }

    public void AttachShieldSprite(SceneObject shield)
    {
        _shield = shield;
        shield.SetParent(Root);
        shield.Hide();
    }

    public bool ReserveShield()
    {
        if (!CanShield)
            return false;
        IsShieldReserved = true;
        return true;
    }

    /// <summary>Puts on the shield that was reserved. False if there is none, or the piece has lost its reservation.</summary>
    public bool SetShield()
    {
        if (!IsShieldReserved || _shield is null)
            return false;
        (IsShield, IsShieldReserved) = (true, false);
        _shield.Show();
        Play.Guide.OnPieceShielded(this);
        if (Play.IsMultiPlay)
            Play.MultiPlay.SetMineUpdate();
        return true;
    }

    public void CancelShield()
    {
        (IsShield, IsShieldReserved) = (false, false);
        _shield?.Hide();
    }

    protected override void OnCreate()
    {
        _variables = Object.Need<ScriptVariableManager>();
        _variables.SetAppVariableConnector(this);
        VertexController = Object.GetInChildren<PieceVertexController>()!;
        Animation.OnFocusBegan = OnFocusBeganAnimation;
        Animation.OnFocusEnd = OnFocusEndAnimation;
        Gauge.OnTimeUp = OnTimeUpBombGauge;
    }
}
