using System.Numerics;

namespace Lumo;

/// <summary>Floats beside a visiting character, and shows whose it is.</summary>
public sealed class CharacterFriendMark : Component
{
    /// <summary>The width of the friend's picture in units, whatever its pixels.</summary>
    const float IconWidth = 0.48f;

    static readonly Vector3 Offset = new(-0.2f, 0, -0.8f);

    PictureDownload? _download;

    public SceneObject? FriendCharacter { get; set; }

    /// <summary>How far above the character's feet the mark is.</summary>
    public float Yoffset { get; set; }

    protected override void OnStart()
    {
        var data = Common.Inst.Data;
        if (data.GetFriend(data.VisitorID) is { IconURL.Length: > 0 } visitor)
            _download = PictureCache.Load(visitor.IconURL);
    }

    protected override void OnLateUpdate()
    {
        if (FriendCharacter.OrNone() is { } character)
            Place.Position = character.Place.Position + Offset + Vector3.UnitY * Yoffset;
        if (_download is not { IsOver: true })
            return;
        if (_download.Sprite is { } picture)
            ShowIcon(picture);
        _download = null;
    }

    void ShowIcon(Sprite picture)
    {
        var icon = Object.Need<SpriteRenderer>("Picture");
        icon.Sprite = picture with { Pivot = new Vector2(0.5f) };
        icon.Place.LocalScale = new Vector3(IconWidth * Sprite.PixelsPerUnit / picture.Region.Width);
    }
}
