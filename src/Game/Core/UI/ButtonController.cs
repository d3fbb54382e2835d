using System.Numerics;

namespace Lumo;

/// <summary>
/// The look, sound and softness of a button: its picture while pressed or out of use, the click that fits it, and the
/// squash under the finger if the button has a spring model.
/// </summary>
public class ButtonController : Component, IPointerTarget
{
    const float PUSH_FORCE_VALUE = 10000;
    const float PushRadius = 150;
    const float DISABLE_TIME = 1;

    static readonly HashSet<string> CancelSprites =
    [
        AppDefine.ButtonName.Cancel,
        AppDefine.ButtonName.CenterCancel,
        AppDefine.ButtonName.CenterBack,
        AppDefine.ButtonName.CenterBackToRoomConfig,
        AppDefine.ButtonName.CenterClose,
        AppDefine.ButtonName.LargeClose,
        AppDefine.ButtonName.SideBack,
        AppDefine.ButtonName.Stop,
        AppDefine.ButtonName.Unset,
    ];

    Animator? _animator;
    Button? _button;
    Label? _text;
    Image? _image;
    SortOrderController _sortOrderController = null!;
    UISpringModel? _springModel;
    Sprite? _spriteNormal;
    Sprite? _spritePress;
    Sprite? _spriteDisable;
    SEType _seType;
    Vector2 _center;
    float _pastTime;
    bool _isPress;
    bool _isCancel;

    public enum SEType
    {
        NONE = 0,
        NORMAL = 1,

        /// <summary>Soft like the creatures.</summary>
        MUNY = 2,
        CANCEL = 3,
    }

    public int SortOrder
    {
        get => _sortOrderController.SortOrder;
        set => _sortOrderController.SortOrder = value;
    }

    /// <summary>Where the finger presses, in the button's own space.</summary>
    public Vector2 PushForceCenter => IsHeld ? _center : Vector2.Zero;

    bool IsHeld => _isPress && !_isCancel;

    /// <summary>Takes the pictures of that name, "_press" and "_disable" included. False if the button has none.</summary>
    public bool SetSprite(string spriteName)
    {
        var resources = ResourceManager.Inst;
        return SetSprite(
            resources.GetSprite(spriteName),
            resources.GetSprite(spriteName + "_press"),
            resources.GetSprite(spriteName + "_disable")
        );
    }

    public bool SetSprite(Sprite? normal, Sprite? press, Sprite? disable)
    {
        if (normal is not null)
        {
            _spriteNormal = normal;
            ShowSprite(normal);
            _image?.SetNativeSize();
        }
        (_spritePress, _spriteDisable) = (press, disable);
        UpdateSEType();
        return _spriteNormal is not null;
    }

    public void UpdateSEType() =>
        _seType = _image?.Sprite switch
        {
            null => SEType.NONE,
            { } sprite when CancelSprites.Contains(sprite.Name) => SEType.CANCEL,
            _ => _springModel is null ? SEType.NORMAL : SEType.MUNY,
        };

    public void SetSEType(SEType type) => _seType = type;

    public void SetText(string text) => _text?.Text = text;

    public void Enable(bool setColor)
    {
        ShowSprite(_spriteNormal);
        SetUsable(usable: true, setColor, Color.White);
    }

    public void Disable(bool setColor)
    {
        ShowSprite(_spriteDisable);
        SetUsable(usable: false, setColor, Color.Grey);
    }

    /// <summary>Enables or disables the button, and leaves its colour alone.</summary>
    public void SetEnabled(bool isEnabled)
    {
        if (isEnabled)
            Enable(setColor: false);
        else
            Disable(setColor: false);
    }

    public void AddUISpringModel() => _springModel = Object.GetOrAdd<UISpringModel>();

    public virtual void OnPointerClick(Pointer pointer)
    {
        var sound = _seType switch
        {
            SEType.NORMAL => AppDefine.SE.DICISION,
            SEType.MUNY => AppDefine.SE.DICISION_MUNY,
            SEType.CANCEL => AppDefine.SE.CANCEL,
            _ => null,
        };
        if (sound is not null)
            SoundManager.Inst.PlaySE(sound);
    }

    public virtual void OnPointerDown(Pointer pointer)
    {
        (_isPress, _isCancel) = (true, false);
        Object.SiblingIndex = int.MaxValue;
        ShowSprite(_spritePress);
    }

    public virtual void OnPointerUp(Pointer pointer)
    {
        if (!_isCancel)
            _animator?.SetTrigger("Release");
        (_isPress, _isCancel) = (false, false);
        ShowSprite(_spriteNormal);
        _center = pointer.PointIn(Place);
        if (_pastTime == 0)
            _pastTime = DISABLE_TIME;
    }

    public virtual void OnPointerEnter(Pointer pointer) => _isCancel = false;

    public virtual void OnPointerExit(Pointer pointer)
    {
        _isCancel = _isPress;
        if (_isPress)
            _animator?.SetTrigger("PressCancel");
        ShowSprite(_spriteNormal);
    }

    public virtual void OnPointerMove(Pointer pointer) => _center = pointer.PointIn(Place);

    protected override void OnCreate()
    {
        _springModel = Get<UISpringModel>();
        _animator = Get<Animator>();
        _button = Get<Button>();
        _text = Object.Find("Text")?.Get<Label>();
        _image = Get<Image>();
        _sortOrderController = Object.GetOrAdd<SortOrderController>();
        if (_image?.Sprite is { } sprite)
            SetSprite(sprite.Name);
    }

    /// <summary>Resets the press: a button that is hidden while pressed gets no pointer-up.</summary>
    protected override void OnDisable()
    {
        if (_isPress && _image?.Sprite == _spritePress)
            ShowSprite(_spriteNormal);
        (_isPress, _isCancel) = (false, false);
    }

    protected override void OnUpdate()
    {
        if (_pastTime > 0)
            CountDown();
        if (IsHeld)
            _springModel?.AddPushForce(PUSH_FORCE_VALUE, _center, PushRadius);
    }

    /// <summary>
    /// Makes the button interactable again a second after a release, so that a handler may switch it off against a
    /// double tap.
    /// </summary>
    void CountDown()
    {
        _pastTime = Math.Max(_pastTime - Time.Delta, 0);
        if (_pastTime == 0 && _button is not null)
            _button.Interactable = true;
    }

    void SetUsable(bool usable, bool setColor, Color color)
    {
        if (setColor && _image is not null)
            _image.Color = color;
        _button?.Interactable = usable;
        Enabled = usable;
    }

    void ShowSprite(Sprite? sprite)
    {
        if (sprite is not null && _image is not null)
            _image.Sprite = sprite;
    }
}
