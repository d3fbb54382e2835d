namespace Engine;

/// <summary>Shows a choice, and on a tap a list of all that can be chosen.</summary>
public class DropDown : Control
{
    string[] _options = [];
    int _selected;
    Label? _label;
    int _lastPress;

    /// <summary>Told of the number of each new choice, by hand or by code.</summary>
    public Listeners<int> Changed { get; } = new();

    public string[] Options
    {
        get => _options;
        set
        {
            _options = value;
            Close();
            ShowChoice();
        }
    }

    /// <summary>Counted from 0.</summary>
    public int Selected
    {
        get => _selected;
        set
        {
            if (_selected == value)
                return;
            _selected = value;
            ShowChoice();
            Changed.Call(value);
        }
    }

    /// <summary>Shows the choice.</summary>
    public Label? Label
    {
        get => _label;
        set
        {
            _label = value;
            ShowChoice();
        }
    }

    /// <summary>
    /// Holds the rows, and is hidden until they are wanted. Its first child is a button with a label somewhere below it,
    /// which is copied for each option.
    /// </summary>
    public SceneObject? List { get; set; }

    public bool IsOpen => List is { IsGone: false, Active: true };

    public void Open()
    {
        if (!List.Exists() || IsOpen || List.Children is not [var pattern, ..])
            return;
        for (var i = 0; i < _options.Length; i++)
            FillRow(i + 1 < List.Children.Count ? List.Children[i + 1] : pattern.Copy(List), i);
        for (var i = _options.Length + 1; i < List.Children.Count; i++)
            List.Children[i].Hide();
        pattern.Hide();
        List.Show();
    }

    public void Close()
    {
        if (IsOpen)
            List!.Hide();
    }

    public override void OnPointerDown(Pointer pointer)
    {
        base.OnPointerDown(pointer);
        _lastPress = Time.FrameCount;
    }

    protected internal override void OnCreate() => Close();

    protected internal override void OnDisable()
    {
        base.OnDisable();
        Close();
    }

    protected internal override void OnUpdate()
    {
        if (IsOpen && Pointers.HasNewPress && _lastPress != Time.FrameCount && !Pointers.IsPressing(List!))
            Close();
    }

    protected override void Use()
    {
        if (IsOpen)
            Close();
        else
            Open();
    }

    void FillRow(SceneObject row, int option)
    {
        row.Show();
        row.GetInChildren<Label>()?.Text = _options[option];
        if (row.GetInChildren<Button>() is not { } button)
            return;
        button.Clicked.Clear();
        button.Clicked.Add(() =>
        {
            Close();
            Selected = option;
        });
    }

    void ShowChoice() =>
        _label.OrNone()?.Text = _selected >= 0 && _selected < _options.Length ? _options[_selected] : "";
}
