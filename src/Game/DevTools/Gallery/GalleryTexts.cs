/*
 * Runs an endless counter on two labels and opens a fixed HTML page on request. Each enabling
 * starts the Count routine, which advances the shared _score and writes it twice, once with
 * grouped digits and once plain.
 */
using Tamrin.RaltoX.WebView;

namespace Lumo;

/// <summary>Counts the gallery's numbers up, and shows its page.</summary>
public sealed class GalleryTexts : Component
{
    const int Step = 1234;
    const int GreatestScore = 999_999;

    const string Page = """
        <h2>ようこそ!</h2>
        <p>おしらせなどの <b>ページ</b>は、<font color="#0b7f66">いろ</font>や <big>おおきさ</big>、<i>かたむき</i>が つかえます。</p>
        <ul><li>ならべて かいたり</li><li>えを いれたり</li></ul>
        <p align="center"><img src="ui_dialog_icon_cake" width="120"></p>
        <ol><li>じゅんばんに かいたり</li><li><a onclick="this.textContent = 'おした リンク'">リンク</a>に したり</li></ol>
        <h3>ひょう</h3>
        <table><tr><th>おかし</th><th>ねだん</th></tr><tr><td>ケーキ</td><td>300</td></tr><tr><td>あめ</td><td>20</td></tr></table>
        <hr>
        <p align="right"><small>スクロールも できます</small></p>
        <p style="width:640px">ここが いちばん したです。</p>
        """;

    /// <summary>
    /// A field and not a local of Count, so a later start goes on from the number reached.
    /// </summary>
    int _score;

    public SpriteFontController Score { get; set; } = null!;

    public Label Limited { get; set; } = null!;

    public WebViewDialog WebPage { get; set; } = null!;

    public void OnButtonPage() => WebPage.LoadHTML(Page, containsBanner: false);

    protected override void OnEnable() => Start(Count());

    IEnumerator<Wait> Count()
    {
        while (true)
        {
            // The remainder keeps the score between 0 and 999,998: 999,540 + 1234 = 1,000,774
            // becomes 775.
            _score = (_score + Step) % GreatestScore;
            (Score.Text, Limited.Text) = ($"{_score:N0}", $"{_score}");
            yield return Wait.Seconds(0.5f);
        }
    }
}
