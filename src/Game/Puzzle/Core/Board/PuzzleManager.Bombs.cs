using System.Numerics;

namespace Lumo;

// Bomb groups: bombs that touch are a chain and burn on one fuse.
public sealed partial class PuzzleManager
{
    /// <summary>A note higher for each bomb of a chain: se_0019 to se_0033.</summary>
    static readonly string[] ChainSounds = [.. Enumerable.Range(19, 15).Select(number => $"se_{number:0000}")];

    bool _isBombGroupUpdate;
    int _bombGroupIDCounter;

    /// <summary>Has the groups found anew in this board step, or the next.</summary>
    public void SetUpdateBombGroup() => _isBombGroupUpdate = true;

    /// <summary>Finds all groups. One that has grown gets a new fuse and counts as a chain.</summary>
    public void UpdateBombGroup()
    {
        var history = new HashSet<PieceController>();
        foreach (var place in _placeKeyArray)
        {
            if (FindPiece(place) is not { CanDrawLotsAsBomb: true } bomb || history.Contains(bomb))
                continue;
            var group = new List<PieceController>();
            BuildBombGroupRecursive(place, group, history);
            Settle(group, ++_bombGroupIDCounter);
        }
    }

    /// <summary>Adds to a group the bomb at a place and all that are connected to it, except those in the history.</summary>
    public void BuildBombGroupRecursive(
        PiecePlaceKey placeKey,
        List<PieceController> bombGroupPieceList,
        HashSet<PieceController> history
    )
    {
        if (FindPiece(placeKey) is not { CanDrawLotsAsBomb: true } bomb || !history.Add(bomb))
            return;
        bombGroupPieceList.Add(bomb);
        foreach (var direction in PiecePlaceKey.Directions)
            BuildBombGroupRecursive(placeKey + direction, bombGroupPieceList, history);
    }

    /// <summary>The bombs of a group, in the board's order.</summary>
    public List<PieceController> GetBombGroupPieceList(int bombGroupID) =>
        [
            .. _placeKeyArray
                .Select(FindCreatePiece)
                .OfType<PieceController>()
                .Where(piece => piece.Status.LastBombGroupID == bombGroupID),
        ];

    /// <summary>
    /// Lights the frozen bombs once all else lies under shields. Nothing can be united any more, and no shield fills a
    /// bomb's place: without a fuse such a battle would never end.
    /// </summary>
    public void ThawLastBombs()
    {
        var pieces = _placeKeyArray
            .Where(PiecePlaceKey.CheckValid)
            .Select(FindPiece)
            .OfType<PieceController>()
            .ToList();
        var frozen = pieces.FindAll(static piece => piece is { Gauge.IsFreeze: true, CanTap: true });
        if (frozen.Count == 0 || frozen.Count + CountShieldPiece() < PiecePlaceKey.MAX_VALID_COUNT)
            return;
        foreach (var bomb in frozen)
        {
            bomb.Gauge.Thaw();
            bomb.RefreshSprite();
        }
        foreach (var group in frozen.GroupBy(static bomb => bomb.Status.LastBombGroupID))
            RenewFuse([.. group]);
        SetUpdateBombGroup();
    }

    void RegroupBombs()
    {
        _isBombGroupUpdate = false;
        UpdateBombGroup();
        _linkEffectManager.Build(_placeKeyArray);
    }

    void BurnFuses()
    {
        foreach (var place in _placeKeyArray)
        {
            if (PieceAt(place) is { Status.BombLV: > 0, IsDestroyed: false } bomb)
                bomb.Gauge.Step();
        }
    }

    void Settle(List<PieceController> group, int id)
    {
        var formerID = group[0].Status.LastBombGroupID;
        var hasGrown = formerID == PieceStatus.NONE || group.Exists(bomb => bomb.Status.LastBombGroupID != formerID);
        if (hasGrown)
            RenewFuse(group);
        foreach (var bomb in group)
        {
            bomb.Status.LastBombGroupID = id;
            bomb.RendererBackLight.Enabled = group.Count > 1;
        }
        ChooseTrigger(group);
        if (hasGrown)
            AnnounceChain(group);
        foreach (var bomb in group)
            RaiseLevel(bomb);
    }

    /// <summary>The longer the chain, the shorter its fuse. The largest new union adds a bonus to what is left of the last.</summary>
    void RenewFuse(List<PieceController> group)
    {
        var tables = DataAdapter.Puzzle;
        var time = tables.BombTimeDict.GetValueOrDefault(group.Count)?.TimeLeft ?? tables.MinBombTimeLeft;
        var bonus = group.Max(bomb => bomb.Gauge.BonusTimeLeft);
        var largestUnion = group.Max(bomb =>
            bomb.Status.LastBombGroupID == PieceStatus.NONE ? bomb.Status.LastUnionPieceCount : 0
        );
        if (largestUnion > 0)
        {
            var most = tables.MaxBombTimeLeftUnionBonus;
            var gain = tables.BombTimeUnionBonusDict.GetValueOrDefault(largestUnion)?.TimeLeft ?? most;
            bonus = Math.Min(bonus + gain, most);
        }
        foreach (var bomb in group)
            bomb.Gauge.SetGauge(time, bonus);
    }

    /// <summary>The oldest bomb with a fuse sets the group off, unless a chain that goes off is about to reach it.</summary>
    void ChooseTrigger(List<PieceController> group)
    {
        var burning = group.FindAll(bomb => !(bomb.Gauge.IsFreeze && IsOpened));
        var oldest = group.Exists(TouchesChain) ? null : burning.MinBy(bomb => bomb.BombID);
        foreach (var bomb in burning)
            bomb.Status.IsBombGroupTrigger = bomb == oldest;
    }

    bool TouchesChain(PieceController bomb) =>
        bomb.Status.LastPlaceKey.AroundKeys.Any(key =>
            FindPiece(key) is { IsBomb: true, IsLinked: true, IsSparked: false }
        );

    void AnnounceChain(List<PieceController> group)
    {
        var (length, middle) = (group.Count, MiddleOf(group));
        // In the effects' sprite font, the colon is the word behind the number.
        var call = Settings.IsDisplayChain ? ShowText("TextChain", middle, trigger: "chain", $"{length}:") : null;
        (call as PuzzleChainEffectController)?.Bomb = group[0];
        SoundManager.Inst.PlaySE(ChainSounds[Math.Min(length, ChainSounds.Length) - 1], SoundManager.SEType.PieceUnion);
        Shield?.AddAttackGauge((int)(Settings.BattleAddGaugeChain * length * AttackStrength));
        Fever.TryOpenFever(length);
        Status.ChainCount++;
        Status.MaxChain = Math.Max(Status.MaxChain, length);
        Status.TotalChain += length;
    }

    void RaiseLevel(PieceController bomb)
    {
        var (place, group) = (bomb.Status.LastPlaceKey, bomb.Status.LastBombGroupID);
        var around = place.AroundKeys.Count(key => FindPiece(key)?.Status.LastBombGroupID == group);
        var level =
            around >= Settings.BombLV3BombCount ? 3
            : around >= Settings.BombLV2BombCount ? 2
            : 0;
        if (level <= bomb.Status.BombLV)
            return;
        bomb.SetBombLV(level);
        PuzzleEffectManager.Inst?.InvokeEffect(PlaceKey2Pos(place), $"BombLVUP{level}");
        var sound = level == 3 ? AppDefine.SE.BOMB_GENERATE_LV3 : AppDefine.SE.BOMB_GENERATE_LV2;
        SoundManager.Inst.PlaySE(sound, SoundManager.SEType.BombExplode, cooldown: Settings.SEExplodeCooldown);
    }

    Vector3 MiddleOf(List<PieceController> group) =>
        group.Aggregate(Vector3.Zero, (sum, bomb) => sum + PlaceKey2Pos(bomb.Status.LastPlaceKey)) / group.Count;

    static PuzzleEffectController? ShowText(string effectName, Vector3 position, string trigger, string text)
    {
        var effect = PuzzleEffectManager.Inst?.InvokeEffect(position, effectName);
        effect?.Animator?.SetTrigger(trigger);
        effect?.Text = text;
        return effect;
    }
}
