using System.Numerics;
using static Lumo.CharacterMotionController;

namespace Lumo;

public sealed partial class GachaFeatureController
{
    /// <summary>The models that have been loaded. Middle and sides borrow them, and hide those that they let go.</summary>
    readonly Dictionary<int, SceneObject> _featureCharaDict = [];

    /// <summary>Middle and sides load in turns.</summary>
    bool _isLoadingCharacter;

    /// <summary>Hands over a character's model, standing. If it can't be loaded, the callback isn't called.</summary>
    public IEnumerator<Wait> LoadCharacter(int characterID, Action<SceneObject> callback)
    {
        while (_isLoadingCharacter)
            yield return Wait.Frame;
        _isLoadingCharacter = true;
        try
        {
            if (!_featureCharaDict.ContainsKey(characterID))
                yield return CharacterResourceManager.Inst.LoadCharacter(characterID, Keep, isShowLoadingIcon: false);
        }
        finally
        {
            _isLoadingCharacter = false;
        }
        if (!_featureCharaDict.TryGetValue(characterID, out var model))
            yield break;
        model.Show();
        model.Need<CharacterController>().OnSelectWindow = true;
        model.GetInChildren<Animator>()!.Play(AnimationName.STAND_LOOP);
        callback(model);
    }

    /// <summary>A load goes on when its routine is stopped, so its model may come too late or twice.</summary>
    void Keep(CharacterResource loaded)
    {
        if (loaded.Object.OrNone() is not { } model)
            return;
        if (IsGone || !Object.IsShown || !_featureCharaDict.TryAdd(loaded.CharacterID, model))
        {
            model.Destroy();
            return;
        }
        model.Hide();
        model.SetParent(Center);
        model.Place.LocalScale = new Vector3(ModelScale);
    }

    void DestroyModels()
    {
        foreach (var model in _featureCharaDict.Values)
            model.OrNone()?.Destroy();
        _featureCharaDict.Clear();
    }
}
