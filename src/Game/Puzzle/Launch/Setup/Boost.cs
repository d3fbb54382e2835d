using static Lumo.AppDefine;

namespace Lumo;

/// <summary>One of the six helps that can be bought for a play, with a ticket or with coins.</summary>
/// <param name="TicketName">The name in the analytics.</param>
/// <param name="Control">What the names of its button and price in the setup dialog end with.</param>
/// <param name="Picture">Its part in the names of that button's sprites.</param>
public sealed record Boost(
    int ItemID,
    string TicketName,
    string Control,
    string Picture,
    Func<PuzzleSetupInfo, bool> GetFlag,
    Action<PuzzleSetupInfo, bool> SetFlag
)
{
    /// <summary>In the order in which the commands number them.</summary>
    public static IReadOnlyList<Boost> All { get; } =
    [
        new(
            ITEM_ID_SCORE_PLUS,
            ITEM_NAME_SCORE_PLUS,
            "PlusScore",
            "score",
            s => s.UsePlusScore,
            (s, on) => s.UsePlusScore = on
        ),
        new(
            ITEM_ID_COIN_PLUS,
            ITEM_NAME_COIN_PLUS,
            "PlusCoin",
            "coin",
            s => s.UsePlusCoin,
            (s, on) => s.UsePlusCoin = on
        ),
        new(
            ITEM_ID_TIME_PLUS,
            ITEM_NAME_TIME_PLUS,
            "PlusTime",
            "time",
            s => s.UsePlusTime,
            (s, on) => s.UsePlusTime = on
        ),
        new(
            ITEM_ID_PIECE_MINUS,
            ITEM_NAME_PIECE_MINUS,
            "MinusPieceType",
            "quantity",
            s => s.UseMinusPieceType,
            (s, on) => s.UseMinusPieceType = on
        ),
        new(
            ITEM_ID_FEVER_MAX,
            ITEM_NAME_FEVER_MAX,
            "FeverMax",
            "fever",
            s => s.UseFeverMax,
            (s, on) => s.UseFeverMax = on
        ),
        new(
            ITEM_ID_SKILL_MAX,
            ITEM_NAME_SKILL_MAX,
            "SkillMax",
            "skill",
            s => s.UseSkillMax,
            (s, on) => s.UseSkillMax = on
        ),
    ];

    public string Name => TicketName.Replace(" Ticket", "", StringComparison.Ordinal);

    /// <summary>Whether the player has chosen it for the next play.</summary>
    public bool IsChosen
    {
        get => GetFlag(Common.Inst.PuzzleSetupInfo);
        set => SetFlag(Common.Inst.PuzzleSetupInfo, value);
    }

    /// <summary>Whether the play has it: some modes take no boosts, whatever is chosen.</summary>
    public bool IsInForce => IsChosen && Common.Inst.PuzzleSetupInfo.CanBoost;

    /// <summary>The tickets that the player owns for it.</summary>
    public int Tickets => Math.Max(0, Common.Inst.Data.GetUserItemData(ItemID)?.Amount ?? 0);
}
