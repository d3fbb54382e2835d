using System.Numerics;

namespace Lumo;

public sealed partial class CharacterResource
{
    /// <summary>Takes a parked model of this character if it may, or makes a new one out of view.</summary>
    public IEnumerator<Wait> Load3DAsync(bool checkCache)
    {
        if (Common.Inst.Data.AllCharacterBaseDataList.Find(c => c.ID == CharacterID) is { } master)
            (BoneType, ColorType, VoiceType, Scale) = (master.Bone, master.ModelColorID, master.Voice, master.Scale);
        var root = CharacterResourceManager.Inst.CommonResourceRoot;
        if (checkCache && root.Find(ParkedName) is { } parked)
        {
            (Object, _voiceFileLoaded) = (parked, false);
            yield break;
        }
        (_animationLoaded, _eyeDataLoaded, _settingFileLoaded, _voiceFileLoaded) = (false, false, false, false);
        Object = null;
        var load = AssetBundleManager.Instance.LoadAssetAsync<Model>(ModelPackage, $"Character{CharacterID}");
        yield return load;
        if (load.GetAsset<Model>() is not { } model)
            yield break;
        Object = model.Create();
        Object.Name = ParkedName;
        Object.Place.Position = CharacterResourceManager.ParkPosition;
        Object.SetParent(root, keepWorld: true);
        Object.Place.LocalScale = new Vector3(CharacterResourceManager.ModelScale * Scale);
    }

    public IEnumerator<Wait> Load2DAsync(int id)
    {
        if (id != 0)
            CharacterID = id;
        var load = AssetBundleManager.Instance.LoadAssetAsync<SpriteSheet>($"character_{id}_2d", $"piece_{id}");
        yield return load;
        SpriteList = load.GetAsset<SpriteSheet>()?.Sprites;
    }

    public IEnumerator<Wait> LoadSettingFile()
    {
        if (_settingFileLoaded)
            yield break;
        var load = AssetBundleManager.Instance.LoadAssetAsync<string>(ModelPackage, "Settings");
        yield return load;
        if (load.GetAsset<string>() is not { } text)
            yield break;
        SettingData = CharacterSettingData.LoadFromJSON(text);
        _settingFileLoaded = true;
    }

    /// <summary>
    /// Gives the model the motions of its body type, with its own special one and the one that fits its intimacy. Forced
    /// when the intimacy has grown.
    /// </summary>
    public IEnumerator<Wait> InitAnimations(bool forcing)
    {
        if (_animationLoaded && !forcing || Object.OrNone()?.GetInChildren<Animator>() is not { } animator)
            yield break;
        var controller = CharacterResourceManager.Inst.GetBaseAnimator(Bone);
        var own = new Dictionary<string, AnimationClip>();
        foreach (var (clip, motion) in OwnMotions())
        {
            var load = AssetBundleManager.Instance.LoadAssetAsync<AnimationClip>(
                motion == SpecialMotion ? ModelPackage : AnimationPackage(Bone),
                motion
            );
            yield return load;
            if (load.GetAsset<AnimationClip>() is { } loaded)
                own[clip] = loaded;
        }
        var playing = animator.CurrentState();
        animator.Controller = controller.With(own);
        // A character in the room goes on with what it does, since its behaviour waits for that motion.
        if (playing != StateInfo.None)
            animator.Play(playing.Name, from: playing.NormalizedTime);
        _animationLoaded = true;
    }

    /// <summary>Lays a second pair of eyes over the model's own, for the game to choose the expression.</summary>
    public IEnumerator<Wait> InitEyeData()
    {
        if (_eyeDataLoaded || Object.OrNone() is not { } model)
            yield break;
        var load = AssetBundleManager.Instance.LoadAssetAsync<Material>(
            ModelPackage,
            $"cha_{Bone}_{ColorType}_{CharacterID}_eye"
        );
        yield return load;
        if (load.GetAsset<Material>() is not { } material || model.Find($"cha_{Bone}_eye") is not { } eye)
            yield break;
        AnimationEye = eye;
        var overlay = model.Find($"cha_{Bone}_eye_sub");
        if (overlay is null)
        {
            overlay = eye.Copy(eye.Parent);
            overlay.Name = $"cha_{Bone}_eye_sub";
            overlay.SiblingIndex = 0;
        }
        EyeMeshRenderer = overlay.Need<ModelMark>();
        EyeMeshRenderer.Material = material.Copy();
        _eyeDataLoaded = true;
    }

    public IEnumerator<Wait> InitVoiceData()
    {
        if (_voiceFileLoaded)
            yield break;
        yield return SoundManager.Inst.PreloadForScene(Enumerable.Range(1, VoiceCount).Select(VoiceName));
        _voiceFileLoaded = true;
    }

    /// <summary>The base motions that this character does in its own way, each with the name of its clip.</summary>
    IEnumerable<(string Clip, string Motion)> OwnMotions()
    {
        var skill = SkillMotionName();
        if (skill.Length > 0)
            yield return (SkillMotion, skill);
        yield return (SpecialMotion, SpecialMotion);
    }

    /// <summary>The clip that replaces the skill motion: for an owned character, the one for its intimacy level.</summary>
    string SkillMotionName()
    {
        if (Common.Inst.Data.CharacterDataList.Find(c => c.ID == CharacterID) is not { } owned)
            return UnownedSkillMotion;
        return owned.IntimacyLV switch
        {
            1 => SettingData?.Skill.IntimacyAnimation1,
            2 => SettingData?.Skill.IntimacyAnimation2,
            3 => SettingData?.Skill.IntimacyAnimation3,
            _ => null,
        } ?? "";
    }
}
