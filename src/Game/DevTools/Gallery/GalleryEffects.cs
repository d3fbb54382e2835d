using System.Numerics;
using SE = Lumo.AppDefine.SE;

namespace Lumo;

/// <summary>Plays the shared effects with their sounds, each in the way that a feature would.</summary>
public sealed class GalleryEffects : Component, IPointerTarget
{
    const int ChainLength = 16;
    const float ChainStep = 0.1f;

    /// <summary>Templates with their buttons' captions and their sounds. A flight sounds as each thing arrives.</summary>
    static readonly Dictionary<string, (string Caption, string Sound)> Shows = new()
    {
        ["Blast1"] = ("ボム 1", SE.BOMB_EXPLODE1),
        ["Blast2"] = ("ボム 2", SE.BOMB_EXPLODE2),
        ["Blast3"] = ("ボム 3", SE.BOMB_EXPLODE3),
        ["Pop"] = ("ぽん", SE.PIECE_UNION),
        ["Sparkle"] = ("きらり", SE.SKILL_EFFECT),
        ["Reward"] = ("ごほうび", SE.GIFT_OPEN),
        ["LevelUp"] = ("レベルアップ", SE.USER_LV_UP),
        ["Confetti"] = ("かみふぶき", SE.HIGHSCORE),
        ["FlyingCoins"] = ("コイン", SE.COIN_GET),
    };

    /// <summary>What each flight brings: the counter's picture, and how many.</summary>
    static readonly Dictionary<string, (string Icon, int Count)> Flights = new()
    {
        ["FlyingCoins"] = ("icon_second_coin_s", 10),
    };

    /// <summary>The bombs of a chain, over and over.</summary>
    static readonly string[] ChainBlasts =
    [
        "Blast1",
        "Blast1",
        "Blast2",
        "Blast1",
        "Blast2",
        "Blast1",
        "Blast1",
        "Blast3",
    ];

    static readonly Color[] PieceColors =
    [
        new(1, 0.56f, 0.67f),
        new(0.5f, 0.85f, 0.75f),
        new(1, 0.84f, 0.4f),
        new(0.56f, 0.8f, 1),
        new(0.72f, 0.61f, 0.95f),
    ];

    Action _chosen = null!;
    int _pops;

    /// <summary>Where the next effect plays.</summary>
    public SceneObject Spot { get; set; } = null!;

    /// <summary>What flights fly to, and the number beside it.</summary>
    public Image Counter { get; set; } = null!;
    public Label Count { get; set; } = null!;

    public ObjectPoolManager Pools { get; set; } = null!;
    public SceneObject Choices { get; set; } = null!;
    public Template Choice { get; set; } = null!;

    public void OnPointerDown(Pointer pointer) => Play(_chosen, pointer.PointIn(Place));

    protected override void OnStart()
    {
        foreach (var name in ChainBlasts.Distinct())
            Pools.CreatePool(name, Template.Load($"Effects/{name}")!, ChainLength);
        Pools.CreatePool("Pop", Template.Load("Effects/Pop")!, ChainLength);
        _chosen = () => Start(PlayChain());
        AddChoice("Chain", "チェイン", _chosen);
        foreach (var (name, show) in Shows)
            AddChoice(name, show.Caption, Flights.ContainsKey(name) ? () => Fly(name) : () => Show(name));
        Common.Inst.Start(LoadSounds());
        _chosen();
    }

    /// <summary>Goes on when the player looks at another page meanwhile.</summary>
    static IEnumerator<Wait> LoadSounds()
    {
        yield return PackageAccess.Open();
        yield return SoundManager.Inst.PreloadForScene(Shows.Values.Select(static show => show.Sound));
    }

    /// <summary>The first taps may come before the sounds are there.</summary>
    static void Sound(string name)
    {
        if (SoundManager.Inst.GetAudioClip(Shows[name].Sound) is not null)
            SoundManager.Inst.PlaySE(Shows[name].Sound);
    }

    void AddChoice(string name, string caption, Action show)
    {
        var choice = Choice.Create(Choices);
        choice.Name = name;
        choice.Need<Label>("Text").Text = caption;
        choice.Need<Button>().Clicked.Add(() => Play(show, Vector2.Zero));
    }

    void Play(Action show, Vector2 at)
    {
        StopAll();
        (_chosen, Spot.Place.LocalPosition) = (show, new Vector3(at, 0));
        show();
    }

    void Show(string name)
    {
        var effect = Effect.Play($"Effects/{name}", Spot);
        if (name == "Pop")
            effect.Tint(NextColor());
        Sound(name);
    }

    void Fly(string name)
    {
        var (icon, count) = Flights[name];
        (Counter.Sprite, Count.Text) = (Resources.Load<Sprite>(icon), "0");
        var flight = Flight.Play($"Effects/{name}", from: Spot, to: Counter.Object, count);
        flight.Arrived.Add(arrivals =>
        {
            Count.Text = $"{arrivals}";
            Sound(name);
        });
    }

    /// <summary>Bombs go off along a winding line, out of pools, and each takes a piece on either side with it.</summary>
    IEnumerator<Wait> PlayChain()
    {
        for (var i = 0; i < ChainLength; i++)
        {
            var name = ChainBlasts[i % ChainBlasts.Length];
            var at = new Vector3(MathF.Sin(i * 0.6f - 1.5f) * 190, 240 - i * 30, 0);
            foreach (var side in (int[])[-1, 1])
                Effect.Play(Pools, "Pop", Place.ToWorldPoint(at + side * new Vector3(50, 84, 0)))?.Tint(NextColor());
            Effect.Play(Pools, name, Place.ToWorldPoint(at));
            Sound(name);
            yield return Wait.RealSeconds(ChainStep);
        }
    }

    Color NextColor() => PieceColors[_pops++ % PieceColors.Length];
}
