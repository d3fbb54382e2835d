using System.Numerics;

namespace Lumo;

/// <summary>
/// Shows one character's model on a canvas, with its feet at this object's place. A model can't fade, so it shrinks as
/// the canvas groups around it fade: it comes and goes with its dialog. The model ends with the stand.
/// </summary>
public sealed class CharacterStand : Component
{
    const string BodyTypes = "ABCD";

    SceneObject _holder = null!;
    float _scale;
    int _lastRequest;

    /// <summary>How much the model is enlarged, for the body types A to D.</summary>
    public float[] BodyScales { get; set; } = [180, 160, 210, 230];

    /// <summary>What a character does when it appears.</summary>
    public string Motion { get; set; } = "action_01_loop";

    /// <summary>Who stands there; none while a model loads, and if it couldn't be loaded.</summary>
    public CharacterResource? Character { get; private set; }

    /// <summary>Replaces the model, and ends when the new one stands. Of calls that overlap, the last one counts.</summary>
    public Routine Show(int characterID, bool isShowLoadingIcon = true)
    {
        Clear();
        var request = _lastRequest;
        return CharacterResourceManager.Inst.LoadCharacter(
            characterID,
            loaded => Take(loaded, request),
            isShowLoadingIcon
        );
    }

    /// <summary>Destroys the model, also one that is still loading.</summary>
    public void Clear()
    {
        _lastRequest++;
        Character?.Object.OrNone()?.Destroy();
        Character = null;
    }

    protected override void OnCreate() => _holder = new SceneObject("Holder", Object);

    protected override void OnLateUpdate() =>
        _holder.Place.LocalScale = new Vector3(_scale * CanvasGroup.AlphaOf(Object));

    void Take(CharacterResource loaded, int request)
    {
        if (loaded.Object.OrNone() is not { } model)
            return;
        if (IsGone || request != _lastRequest)
        {
            model.Destroy();
            return;
        }
        Character = loaded;
        _scale = BodyScales[BodyTypes.IndexOf(loaded.BoneType, StringComparison.Ordinal)];
        model.SetParent(_holder);
        model.SetLayer(Object.Layer);
        model.Place.LocalPosition = Vector3.Zero;
        model.Place.LocalRotation = Quaternion.Identity;
        // The model's shadow is drawn on the room's floor, which a canvas doesn't have.
        model.Need<CharacterShadow>().Enabled = false;
        model.Show();
        model.GetInChildren<Animator>()?.Play(Motion);
    }
}
