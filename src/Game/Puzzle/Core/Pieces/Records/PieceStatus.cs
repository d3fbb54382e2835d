namespace Lumo;

/// <summary>The state of one piece during one life on the board. The skill has one too.</summary>
public sealed class PieceStatus
{
    /// <summary>The id of a union or bomb group that the piece has never been in.</summary>
    public const int NONE = -1;

    public PieceStatus() => Init();

    /// <summary>Where the piece stands, or is sliding to.</summary>
    public PiecePlaceKey LastPlaceKey { get; set; }

    /// <summary>Where the piece stands whose script raised the running event.</summary>
    public PiecePlaceKey LastCalldByPlaceKey { get; set; }
    public int LastUnionID { get; set; }

    /// <summary>How many pieces this bomb was made of.</summary>
    public int LastUnionPieceCount { get; set; }
    public int LastBombGroupID { get; set; }

    /// <summary>This bomb goes off when its group's fuse has burnt down.</summary>
    public bool IsBombGroupTrigger { get; set; }

    public PuzzleScoreLink ScoreLink { get; set; } = null!;

    /// <summary>1 to 3, or 0 for a plain piece.</summary>
    public int BombLV { get; set; }
    public PieceDestroyTimeLeft DestroyTimeLeft { get; private set; } = null!;
    public bool UnderJammer { get; set; }
    public PieceColorMode ColorMode { get; set; }
    public float ColorModeProgress { get; set; }

    public void Init()
    {
        (LastPlaceKey, LastCalldByPlaceKey) = (PiecePlaceKey.ZERO, PiecePlaceKey.INVALID);
        (LastUnionID, LastUnionPieceCount) = (NONE, 0);
        (LastBombGroupID, IsBombGroupTrigger, BombLV) = (NONE, false, 0);
        ScoreLink = new PuzzleScoreLink();
        DestroyTimeLeft = new PieceDestroyTimeLeft();
        (UnderJammer, ColorMode, ColorModeProgress) = (false, PieceColorMode.DEFAULT, 1);
    }

    /// <summary>Leaves the chain that still waits for this piece.</summary>
    public void Release() => ScoreLink.CancelLink();
}
