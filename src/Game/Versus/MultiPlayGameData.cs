namespace Lumo;

/// <summary>What the two sides of a versus play know of each other.</summary>
public sealed class MultiPlayGameData
{
    public MultiPlayGameUserData Mine { get; } = new();
    public MultiPlayGameUserData Opponent { get; } = new();

    public sealed class MultiPlayGameUserData
    {
        /// <summary>The count before the start, and then the play's clock.</summary>
        public float GameTime { get; set; }
        public bool IsGiveUp { get; set; }
    }
}
