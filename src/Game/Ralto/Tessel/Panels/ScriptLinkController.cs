using System.Numerics;

namespace Tamrin.Ralto.Tessel;

/// <summary>Offers the reader a column of choices, one height of this panel apart.</summary>
public sealed partial class ScriptLinkController : Component
{
    /// <summary>From here on count the choices that the script gives no place.</summary>
    const int FirstFreeIndex = 10000000;

    readonly SortedDictionary<int, ScriptLink> _linkDict = [];
    ScriptEngineCore? _engine;

    /// <summary>Holds a button and a label.</summary>
    public Template LinkButton { get; set; } = null!;

    public bool HasLink => _linkDict.Count > 0;

    public void Init(ScriptEngineCore engine) => _engine = engine;

    /// <summary>Declares a choice. The lower its index, the higher it stands; -1 means below all others.</summary>
    public void Add(int index, string label, string text)
    {
        if (index == -1)
        {
            index = FirstFreeIndex;
            while (_linkDict.ContainsKey(index))
                index++;
        }
        _linkDict[index] = new ScriptLink(text, label);
    }

    /// <summary>Shows all choices that have been declared.</summary>
    public void Prepare()
    {
        Object.DestroyChildren();
        var area = Place.Rect;
        var y = area.Center.Y + area.Height * (_linkDict.Count - 1) / 2;
        foreach (var (index, link) in _linkDict)
        {
            var row = LinkButton.Create(Object);
            row.Place.AnchoredPosition = new Vector2(0, y);
            row.GetInChildren<Label>()!.Text = link.Text;
            row.GetInChildren<Button>()!.Clicked.Add(() => OnLinkTrigger(index));
            y -= area.Height;
        }
    }

    /// <summary>Forgets all choices.</summary>
    public void Clear()
    {
        _linkDict.Clear();
        Object.DestroyChildren();
    }

    void OnLinkTrigger(int index)
    {
        var link = _linkDict[index];
        Clear();
        _engine.OrNone()?.OnLinkTrigger(link);
    }
}
