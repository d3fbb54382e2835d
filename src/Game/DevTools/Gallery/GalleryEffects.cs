namespace Lumo;

/// <summary>Lets each of the gallery's particle effects begin anew at a tap.</summary>
public sealed class GalleryEffects : Component
{
    protected override void OnStart()
    {
        foreach (var stage in Object.GetAll<Button>())
        {
            var emitter = stage.Object.GetInChildren<ParticleEmitter>()!;
            stage.Clicked.Add(() =>
            {
                emitter.Clear();
                emitter.Play();
            });
        }
    }
}
