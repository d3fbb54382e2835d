using System.Numerics;

namespace Tamrin.Ralto.Tessel;

/// <summary>Runs the effects of a character or background. What jumps and quakes do to its root adds up.</summary>
public sealed class ScriptImageController : ScriptStageEffectController
{
    readonly List<Vector3> _oneTimeRootPositionList = [];

    public BaseScriptResourceImage Image { get; private set; } = null!;

    public void Setup(BaseScriptResourceImage image) => Image = image;

    /// <summary>Moves the image's root for this update only.</summary>
    public void AddOneTimeRootPosition(Vector3 position)
    {
        UseOneTimeParams = true;
        _oneTimeRootPositionList.Add(position);
    }

    public override void Clear()
    {
        base.Clear();
        _oneTimeRootPositionList.Clear();
        Image.RootPosition = Vector3.Zero;
    }

    public override void ClearStageEffectAll()
    {
        _oneTimeRootPositionList.Clear();
        base.ClearStageEffectAll();
        // All that moves the root brings it back in the end. A root that only the script has placed stays there.
        if (_oneTimeRootPositionList.Count > 0)
            Image.RootPosition = Vector3.Zero;
        _oneTimeRootPositionList.Clear();
    }

    protected override void OnOneTimeParamsInit() => _oneTimeRootPositionList.Clear();

    protected override void OnOneTimeParamsApply() =>
        Image.RootPosition = _oneTimeRootPositionList.Aggregate(Vector3.Zero, Vector3.Add);
}
