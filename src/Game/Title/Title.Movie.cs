namespace Lumo;

public sealed partial class Title
{
    const string OpeningMovie = "opening.mp4";

    /// <summary>Seconds after which a movie that hasn't loaded is skipped.</summary>
    const float MovieLoadTimeout = 3;

    SceneObject _movieObj = null!;
    MoviePlayer _moviePlayer = null!;
    Button _movieSkipButton = null!;
    float _movieMaxDuration;
    float _movieCurrentDuration;
    bool _enableSkip;
    bool _isMovieSkip;

    void FindMovie()
    {
        _movieObj = Scenes.Need("MoviePlayer").Need("FullScreen");
        _moviePlayer = _movieObj.Need<MoviePlayer>();
        _movieObj.Hide();
        _movieSkipButton = Scenes.Need("MoviePlayerCanvas").GetInChildren<Button>()!;
    }

    /// <summary>The opening can be skipped only if it was seen in an earlier run.</summary>
    void BindSkipButton()
    {
        _enableSkip = AppData.IsShowOpening;
        _movieSkipButton.Clicked.Add(() => _isMovieSkip |= _enableSkip);
        if (Data.IsSkipMovie)
            _movieSkipButton.Object.Hide();
    }

    void LoadMovie()
    {
        _movieObj.Show();
        _moviePlayer.Load(OpeningMovie);
        _moviePlayer.Play();
    }

    void PlayMovie()
    {
        _moviePlayer.Seek(0);
        _moviePlayer.Play();
        if (AppData.IsShowOpening)
            return;
        AppData.IsShowOpening = true;
        Common.Inst.SaveAppData();
    }

    void WatchMovie()
    {
        if (_state == State.LOAD_MOVIE)
            WaitForMovie();
        else if (_state == State.PLAY_MOVIE)
        {
            _moviePlayer.Volume = AppData.SoundBGM / 100f;
            _movieCurrentDuration += Time.Delta;
            if (_isMovieSkip || _movieCurrentDuration > _movieMaxDuration)
                EndMovie();
        }
    }

    void WaitForMovie()
    {
        _movieCurrentDuration += Time.Delta;
        if (_moviePlayer.Length > 0)
        {
            _movieCurrentDuration = 0;
            _movieMaxDuration = _moviePlayer.Length / 1000f;
            ChangeState(State.PLAY_MOVIE);
        }
        else if (_movieCurrentDuration > MovieLoadTimeout)
            EndMovie();
    }

    void EndMovie()
    {
        _movieSkipButton.Object.Hide();
        _moviePlayer.Stop();
        _movieObj.Hide();
        Data.IsSkipMovie = true;
        ChangeState(State.FADEIN);
    }
}
