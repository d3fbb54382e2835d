using System.Numerics;

namespace Tamrin.Ralto.Tessel;

/// <summary>A background. Its parts may move faster or slower than itself, which gives it depth.</summary>
public sealed class ScriptResourceImageBG : BaseScriptResourceImage
{
    readonly Dictionary<string, ImageBG> _imageBGDict = [];

    public override Vector3 StagePosition
    {
        get => base.StagePosition;
        set
        {
            var way = value.X - StagePosition.X;
            base.StagePosition = value;
            foreach (var (renderer, moveScale) in _imageBGDict.Values)
                renderer.Place.LocalPosition += new Vector3(way * moveScale, 0, 0);
        }
    }

    /// <summary>Adds a part, or replaces the one of that name.</summary>
    /// <param name="moveScale">
    /// How much further than the background the part moves sideways, as a share of its way: at 0 it goes along, below 0 it
    /// falls behind.
    /// </param>
    public void AddImage(string part, Vector3 shift, Vector3 resize, float moveScale, string source)
    {
        var request = ResourceAdapter.LoadAsync<Texture>(source);
        AddRequestData(new ImageBGRequestData(request, part, shift, resize, moveScale));
    }

    public override void Clear()
    {
        base.Clear();
        foreach (var part in _imageBGDict.Keys.ToArray())
            TakeDown(part);
    }

    protected override void OnLoaded(BaseRequestData data)
    {
        var (request, part, shift, resize, moveScale) = (ImageBGRequestData)data;
        if (request.GetData<Texture>() is not { } texture)
            return;
        TakeDown(part);
        _imageBGDict[part] = new ImageBG(Hang(Root.Object, part, shift, resize, texture), moveScale);
    }

    protected override void ChangeColor(Color color)
    {
        foreach (var part in _imageBGDict.Values)
            part.Renderer.Color = color;
    }

    void TakeDown(string part)
    {
        if (_imageBGDict.Remove(part, out var old))
            old.Renderer.Object.Destroy();
    }

    sealed record ImageBG(SpriteRenderer Renderer, float MoveScale);

    sealed record ImageBGRequestData(
        BaseResourceRequest Request,
        string Part,
        Vector3 Shift,
        Vector3 Resize,
        float MoveScale
    ) : BaseRequestData(Request);
}
