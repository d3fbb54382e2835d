using Xunit;
using Environment = Lumo.App.Environment;

namespace Game.Tests;

public sealed class NetManagerTests : FrameTest
{
    readonly FakeServer _server = new();
    readonly FakeHost _host = new();
    readonly NetManager _net;

    public NetManagerTests()
    {
        _net = new SceneObject("NetManager").Add<NetManager>();
        _net.Host = _host;
        Environment.SetRootURL(_server.Address);
    }

    [Fact]
    public void Commands_go_one_by_one_with_what_their_callers_have_posted_and_the_latest_token()
    {
        _server.Answer = FakeServer.Replying("""{"CL_TOKEN":"lock","SERVER_TIME":"2026-04-01 09:30:00"}""");
        var first = _net.LoadStart(
            "Puzzle",
            "start",
            new PostTable
            {
                ["MODE"] = 5,
                ["NOTHING"] = null,
                ["MID"] = "me",
            }
        );
        var second = _net.LoadStartWithNoCheck("Title", "getServerTime", []);
        Assert.Equal(first + 1, second);
        FramesUntil(() => !_net.IsLoading);
        _net.LoadStart("Puzzle", "end", []);
        FramesUntil(() => !_net.IsLoading);

        Assert.Equal(
            [
                $"/i.php MODE=5&MID=me&DORV_TOKEN=token&v={Environment.AppVersion}&mv=0&ab=&os=a&c=Puzzle&f=start",
                $"/ni.php MID=player&DORV_TOKEN=token&v={Environment.AppVersion}&mv=0&ab=&os=a&c=Title&f=getServerTime",
                $"/i.php MID=player&DORV_TOKEN=token&CL_TOKEN=lock&v={Environment.AppVersion}&mv=0&ab=&os=a&c=Puzzle&f=end",
            ],
            _server.Requests
        );
        Assert.Equal(new DateTime(2026, 4, 1, 9, 30, 0), _host.Session.ServerTime);
        Assert.Equal(ResultCode.SUCCESS, _net.PopResultCode(first));
        Assert.Equal(ResultCode.UNKNOWN, _net.PopResultCode(first));
    }

    /// <summary>With the same token, the server would take the second for the first one sent again.</summary>
    [Fact]
    public void Equal_commands_that_wait_together_get_a_token_each()
    {
        _server.Answer = path => FakeServer.Replying($$"""{"CL_TOKEN":"{{_server.Requests.Count}}"}""")(path);
        for (var i = 0; i < 3; i++)
            _net.LoadStart("Room", "giveSweets", []);
        FramesUntil(() => !_net.IsLoading);
        Assert.Equal(3, _server.Requests.Distinct().Count());
    }

    [Theory]
    [InlineData("[]")]
    [InlineData("""{"RESULT_CODE":0,"RESULT":{"USER":""")]
    [InlineData("""{"RESULT_CODE":"many"}""", "RESULT_CODE")]
    [InlineData("""{"SERVER_TIME":"soon"}""", "no date")]
    [InlineData("""{"LEVEL":"high"}""", "LEVEL")]
    public void A_reply_that_cannot_be_read_ends_its_command_alone(string reply, string? error = null)
    {
        if (error is not null)
            ExpectError(error);
        _server.Answer = FakeServer.Replying(reply);
        var id = _net.LoadStart(
            "Home",
            "index",
            [],
            map => map.GetValue("LEVEL", 0),
            NetManager.ConnectionOptions.CanRetry
        );
        FramesUntil(() => _host.IsErrorOpen);
        Assert.Equal([(0, "199", "")], _host.Errors);
        Assert.Single(_server.Requests);

        _server.Answer = FakeServer.Replying("{}");
        var next = _net.LoadStart("Home", "index", []);
        Frames(10);
        Assert.Single(_server.Requests);
        _host.Answer();
        FramesUntil(() => !_net.IsLoading);
        Assert.Equal((ResultCode.SERVER_ERROR, ResultCode.SUCCESS), (_net.PopResultCode(id), _net.PopResultCode(next)));
    }

    [Fact]
    public void A_broken_connection_is_tried_four_times_and_again_after_each_dialog()
    {
        ExpectError("NetworkAccess failed");
        _server.Answer = static _ => new FakeReply([1, 2, 3]) { BreaksOff = true };
        var id = _net.LoadStart("Home", "index", [], null, NetManager.ConnectionOptions.CanRetry);
        FramesUntil(() => _host.IsErrorOpen);
        Assert.Equal(4, _server.Requests.Count);
        _host.Answer();
        FramesUntil(() => _host.IsErrorOpen);
        Assert.Equal(5, _server.Requests.Count);
        Assert.All(_host.Errors, error => Assert.Equal((1, "200"), (error.Kind, error.Code)));

        _server.Answer = FakeServer.Replying("{}");
        _host.Answer();
        FramesUntil(() => !_net.IsLoading);
        Assert.Equal(ResultCode.SUCCESS, _net.PopResultCode(id));
    }

    [Theory]
    [InlineData("", "Invalid URI")]
    [InlineData("http://127.0.0.1:1/", "NetworkAccess failed")]
    public void A_server_that_is_not_there_is_a_broken_connection(string address, string error)
    {
        ExpectError(error);
        Environment.SetRootURL(address);
        _net.LoadStart("Home", "index", []);
        FramesUntil(() => _host.IsErrorOpen);
        Assert.Equal((1, "200"), (_host.Errors[0].Kind, _host.Errors[0].Code));
    }

    [Fact]
    public void A_server_that_keeps_silent_counts_as_timed_out()
    {
        ExpectError("<Timeout>");
        using var silence = new HeldReplies();
        _net.LoadStart("Home", "index", []);
        FramesUntil(() => _host.IsErrorOpen);
        Assert.Equal((1, "-1"), (_host.Errors[0].Kind, _host.Errors[0].Code));
        Assert.Equal(10, Time.RealNow, 0.1);
        Assert.Single(_server.Requests);
    }

    [Theory]
    [InlineData(201, true, false)]
    [InlineData(203, true, false)]
    [InlineData(205, true, true)]
    [InlineData(207, true, true)]
    [InlineData(10001, true, true)]
    [InlineData(206, false, true)]
    [InlineData(801, false, true)]
    [InlineData(10000, false, true)]
    public void A_refusal_is_shown_and_leads_to_the_title_or_back_to_its_sender(
        int code,
        bool toTitle,
        bool isDelivered
    )
    {
        _server.Answer = FakeServer.Replying($$"""{"RESULT_CODE":{{code}},"RESULT_BODY":"だめ","RESULT_DIALOG":3}""");
        var delivered = false;
        var id = _net.LoadStart("Puzzle", "start", [], _ => delivered = true);
        FramesUntil(() => _host.IsErrorOpen);
        Assert.Equal([(3, code.ToString(), "だめ")], _host.Errors);
        _host.Answer();
        Assert.Equal((toTitle ? 1 : 0, isDelivered), (_host.ReturnsToTitle, delivered));
        Assert.Equal((false, (ResultCode)code), (_net.IsLoading, _net.PopResultCode(id)));
    }

    [Fact]
    public void A_change_of_scene_drops_the_command_and_a_late_answer_touches_nothing()
    {
        _server.Answer = FakeServer.Replying("""{"RESULT_CODE":801}""");
        var dropped = _net.LoadStart("Puzzle", "start", []);
        FramesUntil(() => _host.IsErrorOpen);
        _net.ResetConnector();
        _server.Answer = FakeServer.Replying("{}");
        var next = _net.LoadStart("Home", "index", []);
        Frames(1);
        _host.Answer();
        FramesUntil(() => !_net.IsLoading);
        Assert.Equal((ResultCode.UNKNOWN, ResultCode.SUCCESS), (_net.PopResultCode(dropped), _net.PopResultCode(next)));
    }

    [Fact]
    public void A_notice_holds_the_command_back_until_the_player_may_go_on()
    {
        var mayGoOn = false;
        _host.Notice = Show();
        _net.LoadStart("Home", "index", []);
        Frames(10);
        Assert.Empty(_server.Requests);
        mayGoOn = true;
        FramesUntil(() => !_net.IsLoading);
        Assert.Single(_server.Requests);

        IEnumerator<Wait> Show()
        {
            yield return Wait.Until(() => mayGoOn);
        }
    }

    [Fact]
    public void Tokens_leave_this_machine_only_enciphered()
    {
        Assert.True(RequestForm.CanGoPlain("http://127.0.0.1:80/"));
        Assert.True(RequestForm.CanGoPlain("https://game.example/"));
        Assert.False(RequestForm.CanGoPlain("http://game.example/"));
    }
}
