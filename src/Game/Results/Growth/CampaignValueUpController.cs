namespace Lumo;

/// <summary>Swaps the number of the label beside it for the one that a campaign has raised.</summary>
public sealed class CampaignValueUpController : Component
{
    const float FadePerFrame = 0.015f;

    bool _oldValueDisappear;

    public Label MainValueText { get; private set; } = null!;
    public SceneObject? FinalValueObject { get; private set; }
    public bool Finished { get; private set; }

    /// <param name="path">The template of the raised value: a label whose animator brings it in.</param>
    public void Init(string finalValue, string path)
    {
        FinalValueObject = Template.Load(path)!.Create(Object);
        FinalValueObject.Hide();
        FinalValueObject.Need<Label>().Text = finalValue;
    }

    public IEnumerator<Wait> Play(float waitSecond, Action? callback)
    {
        yield return Wait.Until(() => FinalValueObject is not null);
        yield return Wait.RealSeconds(waitSecond);
        _oldValueDisappear = true;
        FinalValueObject!.Show();
        yield return Wait.Frame;
        yield return new WaitForAnimation(FinalValueObject.Need<Animator>());
        callback?.Invoke();
        Finished = true;
    }

    /// <summary>Shows the end at once. A <see cref="Play"/> that is under way still runs its callback.</summary>
    public void Skip()
    {
        FadeOldValue(by: 1);
        FinalValueObject?.Show();
        Finished = true;
    }

    protected override void OnCreate() => MainValueText = Object.Need<Label>();

    protected override void OnUpdate()
    {
        if (_oldValueDisappear)
            FadeOldValue(FadePerFrame);
    }

    void FadeOldValue(float by) =>
        MainValueText.Color = MainValueText.Color with { A = Math.Max(MainValueText.Color.A - by, 0) };
}
