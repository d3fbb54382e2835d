namespace Lumo;

public sealed partial class Title
{
    const float DotTime = 0.2f;
    const int MaxDots = 3;

    /// <summary>What the line under the logo says in each state. Dots or a percentage follow.</summary>
    static readonly Dictionary<State, string> StatusTexts = new()
    {
        [State.INITIALIZE_SDK] = "初期化中",
        [State.CHECK_DORV_NOTICE] = "Dorvお知らせチェック",
        [State.CHECK_DORV_LOGIN] = "ログインチェック",
        [State.TRY_DORV_LOGIN] = "ログイン中",
        [State.CHECK_GAME_DATA] = "ゲームデータチェック",
        [State.DOWNLOAD_GAME_DATA] = "データのダウンロード中",
        [State.GET_USER_INFO] = "ユーザー情報取得",
    };

    SceneObject _checkState = null!;
    Label _textCheckState = null!;
    string _textState = "";
    float _textTimer;
    int _textDotCount;

    void FindStatus()
    {
        _checkState = _uiPanel.Need("CheckState");
        _textCheckState = _checkState.Need<Label>("TextCheckState");
        InitText("");
    }

    /// <summary>Shows a state's status text. GET_START_CODE has none and keeps the one before it.</summary>
    void ShowStatusOf(State state)
    {
        if (state != State.GET_START_CODE)
            InitText(StatusTexts.GetValueOrDefault(state, ""));
    }

    void InitText(string text)
    {
        (_textTimer, _textDotCount, _textState) = (0, 0, text);
        ShowText(text);
    }

    void ShowText(string text)
    {
        _textCheckState.Text = text;
        _checkState.Active = text.Length > 0;
    }

    void UpdateText()
    {
        if (_state == State.DOWNLOAD_GAME_DATA)
            ShowDownload();
        else if (_textState.Length > 0)
            ShowDots();
    }

    void ShowDots()
    {
        _textTimer += Time.Delta;
        if (_textTimer <= DotTime)
            return;
        _textTimer = 0;
        _textDotCount = (_textDotCount + 1) % (MaxDots + 1);
        ShowText(_textState + new string('.', _textDotCount));
    }

    void ShowDownload()
    {
        if (_shownDownload == _assetBundleListCount)
            return;
        _shownDownload = _assetBundleListCount;
        var share = _assetBundleList.Count == 0 ? "" : $"{100 * _assetBundleListCount / _assetBundleList.Count}%";
        ShowText($"{_textState} {share}");
    }
}
