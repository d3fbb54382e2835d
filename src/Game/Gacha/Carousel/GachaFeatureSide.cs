using System.Numerics;

namespace Lumo;

/// <summary>A place beside the carousel's middle, where a neighbour waits. Its animator brings it into view and away.</summary>
public sealed class GachaFeatureSide : Component
{
    const float LeavingSeconds = 0.16f;

    GachaFeatureController _controller = null!;
    Animator _animator = null!;
    SceneObject? _character;

    public bool IsShow { get; private set; }

    public void In(int characterID)
    {
        if (IsShow)
            return;
        IsShow = true;
        StopAll();
        Release();
        Start(_controller.LoadCharacter(characterID, Take));
    }

    public void Out()
    {
        if (!IsShow)
            return;
        IsShow = false;
        // A neighbour that is still loading must not turn up after this.
        StopAll();
        _animator.ResetTrigger("in");
        _animator.SetTrigger("out");
        Start(WaitAnimation());
    }

    protected override void OnCreate()
    {
        _controller = Object.GetInParents<GachaFeatureController>()!;
        _animator = Object.Need<Animator>();
    }

    protected override void OnDisable() => (_character, IsShow) = (null, false);

    void Take(SceneObject model)
    {
        _character = model;
        model.SetParent(Object);
        (model.Place.LocalPosition, model.Place.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        _animator.ResetTrigger("out");
        _animator.SetTrigger("in");
    }

    IEnumerator<Wait> WaitAnimation()
    {
        yield return Wait.Seconds(LeavingSeconds);
        Release();
    }

    void Release()
    {
        // The middle may have taken the model over meanwhile.
        if (_character.OrNone()?.Parent == Object)
            _character!.Hide();
        _character = null;
    }
}
