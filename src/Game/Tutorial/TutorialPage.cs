namespace Lumo;

/// <summary>A page that explains something in one picture, for <see cref="HowToPlayDialog"/>.</summary>
public sealed class TutorialPage : Component
{
    public const string PATH = "Screens/Tutorial/info_tutorial";

    public static TutorialPage Create() => Template.Load(PATH)!.Create().Need<TutorialPage>();

    /// <summary>Fetches the page's picture. Without it, the page stays empty.</summary>
    public IEnumerator<Wait> Load(string package, string asset)
    {
        var load = AssetBundleManager.Instance.LoadAssetAsync<SpriteSheet>(package, asset);
        yield return load;
        var image = Object.Need<Image>();
        image.Sprite = load.GetAsset<SpriteSheet>()?.Sprites.FirstOrDefault();
        image.Enabled = image.Sprite is not null;
    }
}
