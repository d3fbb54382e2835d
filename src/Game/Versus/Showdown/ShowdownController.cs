namespace Lumo;

/// <summary>The showdown's part in the home screen, which has one only while a showdown runs or has just ended.</summary>
public sealed class ShowdownController : Component
{
    public static ShowdownController? Inst => HomeManager.Inst?.Get<ShowdownController>();

    public IEnumerator<Wait> Init(ShowdownData data) => NotBuilt.Steps();

    public IEnumerator<Wait> Init(ShowdownResultData data) => NotBuilt.Steps();

    public void OnTouchBalloon() => NotBuilt.Warn();
}
