/// <summary>Fades a picture frame by frame; the length counts frames, so a slow machine fades slower.</summary>
public static class Fade
{
    public static IEnumerator<Wait> FadeIn(Image image, float time)
    {
        var step = StepOf(time);
        for (var alpha = 0f; alpha <= 1; )
        {
            alpha += step;
            image.Color = image.Color with { A = alpha };
            yield return Wait.EndOfFrame;
        }
    }

    public static IEnumerator<Wait> FadeOut(Image image, float time)
    {
        var step = StepOf(time);
        for (var alpha = 1f; alpha > 0; )
        {
            alpha -= step;
            image.Color = image.Color with { A = alpha };
            yield return Wait.EndOfFrame;
        }
    }

    static float StepOf(float time) => 1 / (time * Time.TargetFrameRate);
}
