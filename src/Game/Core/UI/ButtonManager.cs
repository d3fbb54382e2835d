namespace Lumo;

/// <summary>A list of buttons that belong together.</summary>
public sealed class ButtonManager
{
    readonly List<ButtonController> _list = [];

    public void Add(ButtonController? button)
    {
        if (button.Exists())
            _list.Add(button);
    }

    public void Clear() => _list.Clear();
}
