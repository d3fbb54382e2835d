using System.Numerics;

namespace Engine;

/// <summary>Something that the player operates. It shows by its image whether it is pressed or out of use.</summary>
public abstract class Control : Component, IPointerTarget
{
    /// <summary>How long a pressed control takes to shrink or to grow back, in seconds.</summary>
    const float ScaleTime = 0.08f;

    static readonly Color PressedTint = new(0.8f, 0.8f, 0.8f);
    static readonly Color DisabledTint = new(0.6f, 0.6f, 0.6f, 0.8f);

    bool _interactable = true;
    bool _isHeld;
    float _scale = 1;
    Vector3 _ownScale;
    Vector3 _shownScale;
    Routine? _scaling;

    /// <summary>Whether the control reacts to touches. It stops them either way.</summary>
    public bool Interactable
    {
        get => _interactable;
        set
        {
            _interactable = value;
            ShowState();
        }
    }

    public Transition Transition { get; set; }

    public Sprite? PressedSprite { get; set; }

    public Sprite? DisabledSprite { get; set; }

    public float PressedScale { get; set; } = 0.94f;

    /// <summary>Whether the control would react now.</summary>
    public bool IsUsable => IsWorking && _interactable;

    public virtual void OnPointerDown(Pointer pointer) => Hold(IsUsable);

    public virtual void OnPointerEnter(Pointer pointer) => Hold(IsUsable);

    public virtual void OnPointerExit(Pointer pointer) => Hold(isHeld: false);

    public virtual void OnPointerUp(Pointer pointer) => Hold(isHeld: false);

    public virtual void OnPointerClick(Pointer pointer)
    {
        if (IsUsable)
            Use();
    }

    /// <summary>Does what a tap asks for.</summary>
    protected virtual void Use() { }

    protected internal override void OnEnable() => ShowState();

    protected internal override void OnDisable()
    {
        _isHeld = false;
        _scaling = null;
        ScaleTo(1);
    }

    /// <summary>Updates the control's look to its state: pressed, disabled or normal.</summary>
    void ShowState()
    {
        if (!IsWorking || Transition == Transition.None)
            return;
        var isUsable = IsUsable;
        switch (Transition)
        {
            case Transition.Tint when Object.Get<Image>() is { } image:
                image.StateTint =
                    !isUsable ? DisabledTint
                    : _isHeld ? PressedTint
                    : Color.White;
                break;
            case Transition.Sprite when Object.Get<Image>() is { } image:
                image.StateSprite =
                    !isUsable ? DisabledSprite
                    : _isHeld ? PressedSprite
                    : null;
                break;
            case Transition.Scale:
                Stop(_scaling);
                _scaling = Start(Scale(isUsable && _isHeld ? PressedScale : 1));
                break;
        }
    }

    void Hold(bool isHeld)
    {
        if (_isHeld == isHeld)
            return;
        _isHeld = isHeld;
        ShowState();
    }

    IEnumerator<Wait> Scale(float goal)
    {
        var start = _scale;
        for (var time = 0f; _scale != goal; time += Time.RealDelta)
        {
            ScaleTo(start + (goal - start) * Easing.Apply(Ease.Out, MathF.Min(1, time / ScaleTime)));
            yield return Wait.Frame;
        }
    }

    /// <summary>Applies the press's scale on top of the scale that the object has otherwise.</summary>
    void ScaleTo(float scale)
    {
        if (scale == _scale)
            return;
        // If something else has set the scale meanwhile, such as an animation, that is the new base.
        if (Place.LocalScale != _shownScale)
            _ownScale = Place.LocalScale;
        _scale = scale;
        Place.LocalScale = _shownScale = _ownScale * scale;
    }
}
