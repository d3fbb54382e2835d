namespace Lumo;

/// <summary>
/// Lets the image beside it show what a skill does at a level. Only the last call counts, and a picture that can't be
/// loaded leaves the image as it is.
/// </summary>
public sealed class SkillBoard : Component
{
    string _asset = "";

    public void Show(int skillID, int skillLV)
    {
        var asset = $"skillboard_{skillID:00000}_0{skillLV}";
        if (asset == _asset)
            return;
        _asset = asset;
        // The board may lie on a hidden page, where a routine of its own would end.
        CharacterResourceManager.Inst.Start(Load($"skillboard_{skillID}", asset));
    }

    IEnumerator<Wait> Load(string package, string asset)
    {
        var loading = AssetBundleManager.Instance.LoadAssetAsync<SpriteSheet>(package, asset);
        yield return loading;
        if (!IsGone && asset == _asset && loading.GetAsset<SpriteSheet>() is { Sprites: [var picture, ..] })
            Object.Need<Image>().Sprite = picture;
    }
}
