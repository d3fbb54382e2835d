/*
 * Feeds a recycled list of rows and a strip of icons that runs to the left. OnStart hands over the
 * template and the FillRow callback before it sets the item count, then adds the icons once; from
 * there OnUpdate only shifts the strip by elapsed time. Rows and strip both choose their picture
 * through IconAt.
 */
namespace Lumo;

/// <summary>Fills the gallery's lists.</summary>
public sealed class GalleryLists : Component
{
    const int RowCount = 1000;
    const int RowHeight = 86;
    const float StripSpeed = 90;
    const float StripStep = 240;

    /// <summary>
    /// The strip's icons. One round of them is as long as the strip's jump back, so the jump can't be seen.
    /// </summary>
    static readonly string[] Icons = ["candy", "cake", "heart", "present", "furniture", "item_201", "item_205"];

    public Place Strip { get; set; } = null!;

    public CachedVerticalList Rows { get; set; } = null!;

    public Template RowTemplate { get; set; } = null!;

    protected override void OnStart()
    {
        Rows.Init(RowTemplate, RowHeight);
        Rows.OnSetItem.Add(FillRow);
        Rows.SetItemCount(RowCount, isResetPosition: true);
        // Adds icons while their x stays below the strip's width: a width of 2400 takes the
        // positions 120 to 2280, ten icons.
        for (var i = 0; (i + 0.5f) * StripStep < Strip.Size.X; i++)
            AddToStrip(i);
    }

    protected override void OnUpdate() =>
        Strip.AnchoredPosition -= new System.Numerics.Vector2(StripSpeed * Time.Delta, 0);

    static void FillRow((SceneObject Row, int Index) item)
    {
        item.Row.Need<Label>("Text").Text = $"{item.Index + 1}ばんめの れつ";
        item.Row.Need<Image>("Icon").Sprite = IconAt(item.Index);
    }

    void AddToStrip(int index)
    {
        var icon = new SceneObject("Icon", Strip.Object);
        var image = icon.Add<Image>();
        (image.Sprite, image.Touchable) = (IconAt(index), false);
        icon.Place.AnchorMin = icon.Place.AnchorMax = new(0, 0.5f);
        icon.Place.AnchoredPosition = new((index + 0.5f) * StripStep, 0);
        icon.Place.Size = new(76, 76);
    }

    /// <summary>
    /// The remainder goes round the seven names, so index 7 is "candy" again. An index of -1 would
    /// throw.
    /// </summary>
    static Sprite? IconAt(int index) => ResourceManager.Inst.GetIcon($"icon_{Icons[index % Icons.Length]}_m");
}
