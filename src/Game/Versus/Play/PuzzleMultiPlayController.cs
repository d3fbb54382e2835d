namespace Lumo;

/// <summary>The link to the rival during a versus play: its socket, and what the two boards do to each other.</summary>
public sealed partial class PuzzleMultiPlayController : Component
{
    const string Disconnected = "通信が切断されました。";

    MultiPlayLobbyData _lobby = new();
    bool _isInited;

    /// <summary>The battle is over, well or badly, and nothing more is sent or heard.</summary>
    bool _isReleased;

    /// <summary>For trying things out: the player battles the echo of their own board.</summary>
    public bool IsLoopBack { get; set; }

    /// <summary>The two players and their small boards.</summary>
    public SceneObject Monitor { get; set; } = null!;
    public Image ImageMineIcon { get; set; } = null!;
    public Image ImageOpponentIcon { get; set; } = null!;

    /// <summary>Its parent shows while it has a text.</summary>
    public Label LabelMessage { get; set; } = null!;

    public bool IsError { get; private set; }

    /// <summary>The player has closed the message that tells of the error.</summary>
    public bool IsErrorClosed { get; private set; }

    /// <summary>What stands over the board before the start and after the end; none for nothing.</summary>
    public string? TextMessage
    {
        set => (LabelMessage.Text, LabelMessage.Object.Parent!.Active) = (value ?? "", value is not null);
    }

    static PuzzleManager Play => PuzzleManager.Inst!;
    static MultiPlayManager Manager => Common.Inst.MultiPlayManager;

    public IEnumerator<Wait> Init(
        MultiPlayLobbyData lobbyData,
        PiecePlaceKey[] placeKeyArray,
        PuzzleResourceAdapter resourceAdapter
    )
    {
        _lobby = lobbyData;
        ShowIcon(ImageMineIcon, resourceAdapter.MultiPlay.MineIcon, Manager.MineUserProfile);
        ShowIcon(ImageOpponentIcon, resourceAdapter.MultiPlay.OpponentIcon, Manager.OpponentUserProfile);
        MineMiniMap.Init(placeKeyArray);
        OpponentMiniMap.Init(placeKeyArray);
        yield return SoundManager.Inst.PreloadForScene(PinchSound, JammerSound);
        if (!IsLoopBack)
            yield return ServerCall.SendQuietly(NetManager.Inst.MultiPlay.Start());
        Monitor.Show();
        BackSheet.Object.Show();
        BackSheet.SetTrigger("sheet2up");
        ConnectGameServer();
        _isInited = true;
    }

    /// <summary>Lets go of the rival. The socket closes by itself, beside the game.</summary>
    public void Release()
    {
        _isReleased = true;
        _line?.Close();
        SoundManager.Inst.ChangePitchBGM(1);
    }

    /// <summary>Ends the play with a message. A battle that is over already keeps its result.</summary>
    public void AbortAsError()
    {
        if (_isReleased || (IsReceivedGameOver && IsReceivedEnd))
            return;
        (IsError, TextMessage) = (true, null);
        Release();
        Play.Abort();
        Start(TellOfError());
    }

    protected override void OnUpdate()
    {
        if (!_isInited || _isReleased)
            return;
        ReceiveFrames();
        RunReplyTimer();
        LetAttacksLand();
        UpdateSides();
        SendFrames();
    }

    protected override void OnDestroy() => _line?.Close();

    /// <summary>A stranger has no profile picture, and is shown by the leader.</summary>
    static void ShowIcon(Image image, Sprite? icon, MultiPlayManager.MultiPlayUserProfile? who)
    {
        if (icon is not null)
            (image.Sprite, image.Enabled) = (icon, true);
        else
            image.Object.Need<CharacterPicture>().Show(who?.MainCharacterID ?? 0);
    }

    IEnumerator<Wait> TellOfError()
    {
        yield return Prompt.Tell(Disconnected);
        IsErrorClosed = true;
    }
}
