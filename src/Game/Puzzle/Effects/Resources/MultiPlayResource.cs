namespace Lumo;

/// <summary>The two players' pictures in a versus play.</summary>
public sealed class MultiPlayResource
{
    public Sprite? MineIcon { get; set; }

    public Sprite? OpponentIcon { get; set; }

    public void Init() => MineIcon = OpponentIcon = null;
}
