using System.Numerics;

namespace Lumo;

/// <summary>Puts a character's model onto its object, for the scenes in which developers try things.</summary>
public sealed class SampleCharacter : Component
{
    /// <summary>Who stands there from the beginning; 0 for nobody.</summary>
    public int ID { get; set; }

    /// <summary>Who stands there; none while a model loads, and if it couldn't be loaded.</summary>
    public CharacterResource? Resource { get; private set; }

    /// <summary>Replaces the model, and ends when the new one stands.</summary>
    public Routine Show(int id) => Start(Replace(id));

    protected override void OnStart()
    {
        if (ID != 0)
            Show(ID);
    }

    IEnumerator<Wait> Replace(int id)
    {
        Resource?.Object.OrNone()?.Destroy();
        Resource = null;
        yield return Wait.Until(static () => Common.Inst is { Initialized: true });
        using var busy = new Busy();
        yield return PackageAccess.Open();
        yield return CharacterResourceManager.Inst.LoadCharacter(id, Take, isShowLoadingIcon: false);
    }

    void Take(CharacterResource loaded)
    {
        if (loaded.Object.OrNone() is not { } model)
            return;
        if (IsGone)
        {
            model.Destroy();
            return;
        }
        Resource = loaded;
        model.SetParent(Object);
        (model.Place.LocalPosition, model.Place.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        model.Place.LocalScale = Vector3.One;
        // Its shadow is drawn on the room's floor, which isn't here.
        model.Need<CharacterShadow>().Enabled = false;
        model.Show();
    }
}
