namespace Lumo;

public sealed partial class Title
{
    const int TitleTextCount = 8;

    /// <summary>The letters of the name climb the scale of the title's music: how many semitones up each one sounds.</summary>
    static readonly int[] LetterHeights = [0, 2, 4, 7, 9, 12, 14, 16];

    readonly List<SceneObject> _titleTextList = [];
    readonly List<SceneObject> _titleTextBGList = [];
    SceneObject _titlePanel = null!;
    SceneObject _titleEffect = null!;
    Label _textVersion = null!;

    void FindLogo()
    {
        _titlePanel = _uiPanel.Need("TitlePanel");
        var background = Scenes.Need("TitleBGCanvas");
        _titleEffect = background.Need("titleimage");
        background.Need("Imagebg").Hide();
        _textVersion = _uiPanel.Need<Label>("TextVersion");
        _textVersion.Text = "Ver" + App.Environment.AppVersion;
        _textVersion.Object.Hide();
    }

    /// <summary>Makes the pieces of the logo, which come one after the other.</summary>
    void InitializeTitle()
    {
        for (var i = 1; i <= TitleTextCount; i++)
        {
            // The last piece is drawn in front of the rest of the panel.
            var text = Template
                .Load($"Screens/Title/TitleText0{i}")!
                .Create(i == TitleTextCount ? _uiPanel : _titlePanel);
            text.Name = $"TitleText0{i}";
            text.Hide();
            _titleTextList.Add(text);
            _titleTextBGList.Add(_uiPanel.Need($"TitleText0{i}BG"));
        }
    }

    IEnumerator<Wait> Fadein()
    {
        yield return SceneChanger.Inst.End(0.5f);
        ChangeState(State.LOGO_ANIMATE);
    }

    IEnumerator<Wait> LogoAnimate()
    {
        Common.Inst.Start(Fade.FadeOut(_fade, 0.5f));
        SoundManager.Inst.PlayBGM(AppDefine.BGM.TITLE, 0, fromTimeKept: false);
        _titleEffect.Show();
        yield return Wait.Seconds(0.5f);
        _fade.Object.Hide();
        _textVersion.Object.Show();
        _titlePanel.Show();
        for (var i = 0; i < TitleTextCount; i++)
        {
            _titleTextList[i].Show();
            _titleTextBGList[i].Show();
            SoundManager.Inst.PlaySE(AppDefine.SE.DICISION_MUNY, volume: 0.5f, semitones: LetterHeights[i]);
            yield return Wait.Seconds(0.1f);
        }
        ChangeState(State.INITIALIZE_SDK);
    }
}
