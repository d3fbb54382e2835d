namespace Lumo;

/// <summary>One of the header's five hearts: it swells when it comes back, and flies off when it is spent.</summary>
public sealed class HeaderHeart : Component
{
    Animator _animator = null!;
    bool _isFull;

    public bool IsFull
    {
        get => _isFull;
        set
        {
            if (value != _isFull)
                _animator.SetTrigger(value ? "on" : "off");
            _isFull = value;
        }
    }

    /// <summary>Fills or empties the heart without any motion.</summary>
    public void Show(bool isFull)
    {
        _isFull = isFull;
        _animator.ResetTriggers();
        _animator.Play(isFull ? "Full" : "Empty");
    }

    /// <summary>Lets the heart fly off, also if the player has one in reserve that takes its place.</summary>
    public void Spend(bool isReplaced)
    {
        _isFull = isReplaced;
        _animator.SetTrigger(isReplaced ? "replace" : "off");
    }

    protected override void OnCreate() => _animator = Object.Need<Animator>();

    // An animator begins anew whenever it is shown.
    protected override void OnEnable() => Show(_isFull);
}
