namespace Lumo;

/// <summary>Makes the logo wobble by itself now and then.</summary>
public sealed class TitleSpringController : Component
{
    const float ShortestRest = 3;
    const float LongestRest = 8;

    UISpringModel? _springModel;
    ButtonController? _controller;
    float _textTimer;

    protected override void OnStart()
    {
        _springModel = Get<UISpringModel>();
        _controller = Get<ButtonController>();
        _textTimer = NextRest();
    }

    protected override void OnUpdate()
    {
        _textTimer -= Time.Delta;
        if (_textTimer > 0)
            return;
        _textTimer = NextRest();
        _springModel?.AddPushForce(10000, _controller?.PushForceCenter ?? default, 150);
    }

    static float NextRest() => ShortestRest + (LongestRest - ShortestRest) * Luck.Decoration.NextSingle();
}
