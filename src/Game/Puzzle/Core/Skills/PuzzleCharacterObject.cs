namespace Lumo;

/// <summary>A character's model on a stage beside the board, which plays motions by name.</summary>
public abstract class PuzzleCharacterObject
{
    protected PuzzleCharacterObject(SceneObject stage, int profileID)
    {
        Clone = CharacterResourceManager.Inst.GetCharacter(profileID)
            ?? throw new InvalidOperationException($"The model of character {profileID} is not loaded.");
        Root = stage.Need("Root");
        Room = Clone.Get<CharacterController>();
        AnimatorStage = stage.Need<Animator>();
        AnimatorBody = Clone.GetAll<Animator>()[0];
        Clone.SetParent(Root);
        Clone.SetLayer(Root.Layer);
    }

    public SceneObject Clone { get; }

    /// <summary>Where the model's feet stand.</summary>
    public SceneObject Root { get; }

    public CharacterController? Room { get; }

    public Animator AnimatorStage { get; }

    public Animator AnimatorBody { get; }

    public string? LastMotion { get; private set; }

    public void SetMotion(string motion)
    {
        OnSetMotion(motion);
        LastMotion = motion;
    }

    protected abstract void OnSetMotion(string motion);
}
