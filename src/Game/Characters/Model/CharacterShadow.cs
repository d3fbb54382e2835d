using System.Numerics;

namespace Lumo;

/// <summary>Keeps a shadow on the floor below a character; it shrinks and pales as the character rises.</summary>
public sealed class CharacterShadow : Component
{
    const string Path = "Characters/Shadow/shadow";

    /// <summary>The shadow's angles: tilted, so that it seems to lie on the room's floor.</summary>
    static readonly Vector3 Lying = new(60, 0, 0);

    SceneObject? _shadow;
    SpriteRenderer? _shadowSprite;
    SceneObject? _characterHip;
    CharacterController? _character;

    protected override void OnCreate()
    {
        _character = Get<CharacterController>();
        _characterHip = Object.Find("hip");
        _shadow = Object.Child("Shadow") ?? Template.Load(Path)?.Create(Object);
        if (_shadow is null)
            return;
        _shadow.Name = "Shadow";
        // A model that is made while hidden may never enable this component, and would keep an upright shadow.
        _shadow.Hide();
        _shadowSprite = _shadow.Need<SpriteRenderer>();
        _shadowSprite.Beneath = Get<ModelRenderer>();
    }

    protected override void OnEnable() => _shadow.OrNone()?.Show();

    protected override void OnDisable() => _shadow.OrNone()?.Hide();

    protected override void OnLateUpdate()
    {
        if (_shadow.OrNone() is not { } shadow || _shadowSprite is null)
            return;
        if (_character is { OnSelectWindow: true })
        {
            shadow.Place.LocalScale = new Vector3(0.94f, 0.36f, 1);
            shadow.Place.Position = Place.Position;
        }
        else
            FollowHip(shadow, _characterHip?.Place.Position ?? Place.Position);
        shadow.Place.Rotation = Angles.ToRotation(Lying);
    }

    void FollowHip(SceneObject shadow, Vector3 hip)
    {
        var width = (1.6f - hip.Y) / 1.7f;
        shadow.Place.Position = hip with { Y = 0 };
        shadow.Place.LocalScale =
            width <= 0 || hip.Y < 0 ? Vector3.Zero : new Vector3(width, (0.8f - 0.5f * hip.Y) / 2.2f, 1);
        _shadowSprite!.Color = _shadowSprite.Color with { A = 0.8f - 0.2f * hip.Y };
    }
}
