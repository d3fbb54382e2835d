using System.Numerics;

namespace Lumo;

public sealed partial class CharacterResourceManager
{
    /// <summary>The position of parked models, out of every camera's view.</summary>
    internal static readonly Vector3 ParkPosition = new(0, -10000, 0);

    /// <summary>Parks a character's model, so that the next load of that character finds it.</summary>
    public void RecycleCharacterResource(CharacterResource? character)
    {
        if (character?.Object.OrNone() is not { } model)
            return;
        model.Name = character.ParkedName;
        model.Get<CharacterController>()?.Park();
        model.Get<CharacterShadow>()?.Enabled = false;
        model.Get<CharacterFlickController>()?.Enabled = false;
        model.Get<CharacterStatusController>()?.Enabled = false;
        model.SetParent(CommonResourceRoot, keepWorld: true);
        model.SetLayer(Layer.Default);
        model.Place.Position = ParkPosition;
        model.Place.Rotation = Quaternion.Identity;
        model.Place.LocalScale = new Vector3(ModelScale * character.Scale);
        model.Hide();
        character.UnloadVoice();
    }

    /// <summary>Parks everybody in the room.</summary>
    public void SaveResource()
    {
        Park(RoomCharcter1, RoomCharcter2, FriendCharacter, EventCharacter);
        DestroyFeatureCharacter();
    }

    public void SaveAllResource()
    {
        Park(MainCharacter, SubCharacter, RoomCharcter1, RoomCharcter2, FriendCharacter, EventCharacter);
        IsMainSubResourceLoaded = false;
        DestroyFeatureCharacter();
    }

    public void SaveResourceGacha()
    {
        Park(MainCharacter, SubCharacter);
        IsMainSubResourceLoaded = false;
        DestroyFeatureCharacter();
    }

    /// <summary>Parks the leader and the companion where the play looks for them.</summary>
    public void ClearAndSaveResourceForPuzzle()
    {
        if (Common.Inst.PuzzleSetupInfo.PlayMode == PuzzleSetupInfo.PuzzlePlayMode.TRIAL)
            Park(FriendCharacter);
        Park(MainCharacter, SubCharacter);
        IsMainSubResourceLoaded = false;
        IsPuzzleCharacterResourceCached = MainCharacter?.Object.OrNone() is not null && SubCharacter is not null;
        DestroyFeatureCharacter();
    }

    public void SaveResourceAfterPuzzle()
    {
        Park(MainCharacter);
        IsPuzzleCharacterResourceCached = false;
    }

    /// <summary>Destroys the parked models and those that dialogs have left behind.</summary>
    public void DestroyRedundant3DResource()
    {
        foreach (var model in CommonResourceRoot.Children)
        {
            if (model.Get<CharacterController>() is { CharacterType: CharacterController.Type.NONE })
                model.Destroy();
        }
    }

    /// <summary>Forgets all characters, as when the app has just started.</summary>
    public void ResetAllResource()
    {
        MainCharacter = Emptied(MainCharacter);
        SubCharacter = Emptied(SubCharacter);
        FriendCharacter = Emptied(FriendCharacter);
        RoomCharcter1 = Emptied(RoomCharcter1);
        RoomCharcter2 = Emptied(RoomCharcter2);
        EventCharacter = Emptied(EventCharacter);
        foreach (var resource in _characterResourceList.Values)
            resource.Object.OrNone()?.Destroy();
        _characterResourceList.Clear();
        CommonResourceRoot.DestroyChildren();
        _baseAnimatorList.Clear();
        (Is2DResourceLoaded, IsMainSubResourceLoaded, IsBaseAnimatorsLoaded) = (false, false, false);
    }

    /// <summary>Whether a character that isn't parked speaks with that voice.</summary>
    internal bool IsVoiceInUse(int voiceType) =>
        new[] { MainCharacter, SubCharacter, RoomCharcter1, RoomCharcter2, FriendCharacter, EventCharacter }.Any(slot =>
            slot?.VoiceType == voiceType
            && slot.Object.OrNone()?.Get<CharacterController>() is { CharacterType: not CharacterController.Type.NONE }
        );

    void Park(params ReadOnlySpan<CharacterResource?> characters)
    {
        foreach (var character in characters)
            RecycleCharacterResource(character);
    }

    void DestroyFeatureCharacter()
    {
        FeatureCharacter.OrNone()?.Destroy();
        FeatureCharacter = null;
    }

    static CharacterResource? Emptied(CharacterResource? slot)
    {
        slot?.Object.OrNone()?.Destroy();
        return slot is null ? null : new CharacterResource();
    }
}
