namespace Lumo;

/// <summary>Shows a row of sprites one after the other.</summary>
public sealed class SimpleSpriteAnimation : Component
{
    SpriteRenderer? _renderer;
    float _duration;
    int _count;

    public Sprite[] Sprites { get; set; } = [];

    /// <summary>Seconds a sprite.</summary>
    public float Interval { get; set; }

    public bool Loop { get; set; }

    /// <summary>Shows the next sprite. At the end the last one stays, or the first comes again.</summary>
    public void ChangeSprite()
    {
        _renderer?.Sprite = Sprites[_count];
        _duration = Interval;
        _count++;
        if (_count == Sprites.Length)
            _count = Loop ? 0 : _count - 1;
    }

    protected override void OnCreate() => _renderer = Get<SpriteRenderer>();

    protected override void OnEnable()
    {
        if (Sprites.Length == 0)
            return;
        _count = 0;
        ChangeSprite();
    }

    protected override void OnLateUpdate()
    {
        if (Sprites.Length == 0)
            return;
        _duration -= Time.Delta;
        if (_duration <= 0)
            ChangeSprite();
    }
}
