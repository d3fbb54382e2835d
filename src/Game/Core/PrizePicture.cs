using static Lumo.ResourceManager;

namespace Lumo;

/// <summary>
/// Lets the image beside it show a thing that can be given: the icon of its kind and, if things of that kind have pictures
/// of their own, that picture as soon as it is loaded.
/// </summary>
public sealed class PrizePicture : Component
{
    static readonly Dictionary<int, Loader> Loaders = [];

    (Routine Loading, Func<Sprite?> Picture)? _own;

    /// <summary>Begins to load a thing's own picture. None if the present scene can't show such things.</summary>
    public delegate (Routine Loading, Func<Sprite?> Picture)? Loader(int objectID, bool isSmall);

    /// <summary>Prefers the smaller of a thing's pictures, as a list does.</summary>
    public bool Small { get; set; }

    /// <summary>Called by the manager of a kind of things that have pictures of their own.</summary>
    public static void Register(int objectType, Loader loader) => Loaders[objectType] = loader;

    public void Show(int objectType, int objectID)
    {
        Object.Need<Image>().Sprite = Inst.GetIcon(objectType, objectID, Size.L);
        _own = Loaders.GetValueOrDefault(objectType)?.Invoke(objectID, Small);
    }

    protected override void OnLateUpdate()
    {
        if (_own is not { Loading.HasEnded: true } own)
            return;
        _own = null;
        if (own.Picture() is { } picture)
            Object.Need<Image>().Sprite = picture;
    }
}
