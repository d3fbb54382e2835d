/*
 * Pointer events only record whether and where a finger presses; each update then pushes the
 * spring model at that point, so the force lasts as long as the press.
 */
using System.Numerics;

namespace Lumo;

/// <summary>Dents the soft picture of its object under a finger that rests on it.</summary>
public sealed class PuniButtonTest : Component, IPointerTarget
{
    const float Radius = 150;

    bool _isPress;
    Vector2 _center;
    UISpringModel _springMesh = null!;

    public float Force { get; set; } = 5;

    public void OnPointerDown(Pointer pointer) => (_isPress, _center) = (true, pointer.PointIn(Place));

    public void OnPointerMove(Pointer pointer) => _center = pointer.PointIn(Place);

    public void OnPointerUp(Pointer pointer) => _isPress = false;

    /// <summary>
    /// Ends the press as lifting does; moving back in only shifts the centre, until a new touch.
    /// </summary>
    public void OnPointerExit(Pointer pointer) => _isPress = false;

    protected override void OnStart() => _springMesh = Object.Need<UISpringModel>();

    protected override void OnUpdate()
    {
        if (_isPress)
            _springMesh.AddPushForce(Force, _center, Radius);
    }
}
