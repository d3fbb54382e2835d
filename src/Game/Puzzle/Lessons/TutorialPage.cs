namespace Lumo;

/// <summary>A page that explains something in one picture, for <see cref="HowToPlayDialog"/>.</summary>
public sealed class TutorialPage : Component
{
    public const string PATH = "Screens/Tutorial/info_tutorial";

    /// <summary>Makes a hidden page. Outside of a dialog's canvas, it would stand before the room, larger than life.</summary>
    public static TutorialPage Create()
    {
        var page = Template.Load(PATH)!.Create();
        page.Hide();
        return page.Need<TutorialPage>();
    }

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
