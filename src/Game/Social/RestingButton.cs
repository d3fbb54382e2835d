namespace Lumo;

/// <summary>Keeps the button beside it out of use until a friend may be asked or given something again, and counts down.</summary>
public sealed class RestingButton : Component
{
    Func<double>? _secondsLeft;

    /// <summary>What the text says, so that it is made anew only once a second.</summary>
    int? _shownSeconds;

    /// <summary>Shows while the button rests.</summary>
    public SceneObject RestTime { get; set; } = null!;
    public Label Text { get; set; } = null!;

    /// <param name="secondsLeft">Asked in every frame; 0 or less frees the button.</param>
    public void Watch(Func<double> secondsLeft)
    {
        (_secondsLeft, _shownSeconds) = (secondsLeft, null);
        ShowRest();
    }

    protected override void OnUpdate() => ShowRest();

    void ShowRest()
    {
        if (_secondsLeft is null)
            return;
        const int NotResting = -1;
        var rest = _secondsLeft();
        var seconds = rest > 0 ? (int)rest : NotResting;
        if (seconds == _shownSeconds)
            return;
        _shownSeconds = seconds;
        RestTime.Active = rest > 0;
        if (rest > 0)
            Text.Text = DateText.MinutesAndSeconds(seconds);
        Object.Need<ButtonController>().SetEnabled(rest <= 0);
    }
}
