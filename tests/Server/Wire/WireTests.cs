using System.Net;
using System.Text;
using Xunit;

namespace Server.Tests;

public class WireTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_new_player_enters_and_is_known_the_next_time(bool enciphered)
    {
        await using var world = await TestWorld.Start();
        using var first = await world.Enter("hana", enciphered);
        var account = await first.Send("Title/checkAccount");
        await world.Restart();
        using var second = await world.Enter("hana", enciphered);
        var again = await second.Send("Title/checkAccount");
        Assert.Equal(1, again.Int("IS_USER"));
        Assert.Equal(account.Int("USER_ID"), again.Int("USER_ID"));
        Assert.Equal(world.Now, again.ServerTime);
        Assert.NotEmpty((await second.Send("Home/index")).List("CHARACTER_LIST"));
    }

    [Theory]
    [InlineData("Title/checkAccount", 10001, "DORV_TOKEN", "")]
    [InlineData("Home/index", 10001, "DORV_TOKEN", "9999999999.0000")]
    [InlineData("Home/index", 10001, "MID", "another")]
    [InlineData("Home/index", 207, "mv", "1")]
    [InlineData("Home/index", 202, "ab", "old")]
    [InlineData("Home/index", 201, "v", "0.9")]
    [InlineData("Title/checkAccount", 201, "v", "")]
    [InlineData("Home/no command", 208, "", "")]
    [InlineData("Test/chargeCoin", 208, "", "")]
    [InlineData("Home/noSuchCommand", 302, "", "")]
    [InlineData("Shop/buySecond", 302, "ITEM_ID", "-1")]
    [InlineData("Shop/buySecond", 302, "ITEM_ID", "1 OR 1=1")]
    public async Task A_refusal_says_why(string command, int code, string key, string value)
    {
        await using var world = await TestWorld.Start(options =>
            TestWorld.With(options, """{ "leastAppVersion": "1.0" }""")
        );
        using var client = await world.Enter();
        if (client.Versions.ContainsKey(key))
            client.Versions[key] = value;
        var reply = await client.Try(command, (key, value));
        Assert.Equal(code, reply.Code);
        Assert.NotEmpty(reply.Message!);
        Assert.Equal(1, reply.Dialog);
        Assert.NotEmpty(reply.LockToken);
    }

    [Fact]
    public async Task A_sign_in_runs_out_on_the_servers_clock()
    {
        await using var world = await TestWorld.Start();
        using var client = await world.Enter();
        var signIn = client.SignIn();
        world.Now += TimeSpan.FromDays(1);
        Assert.Equal(10001, (await client.Try("Home/index", ("DORV_TOKEN", signIn))).Code);
        Assert.Equal(0, (await client.Try("Home/index")).Code);
    }

    [Theory]
    [InlineData("Home/index", "app/ni.php")]
    [InlineData("Title/checkAccount", "app/i.php")]
    public async Task Each_command_has_its_own_endpoint(string command, string address)
    {
        await using var world = await TestWorld.Start();
        using var client = await world.Enter();
        var post = new Dictionary<string, string> { ["MID"] = client.Mid, ["DORV_TOKEN"] = client.SignIn() };
        Assert.Equal(208, (await client.Post(address, command, post)).Code);
    }

    [Fact]
    public async Task Nonsense_gets_an_answer_and_does_no_harm()
    {
        await using var world = await TestWorld.Start();
        using var client = await world.Enter();
        var random = new Random(1);
        var noise = new byte[50_000];
        random.NextBytes(noise);
        var vector = Convert.ToBase64String(noise.AsSpan(0, 16));
        string[] bodies =
        [
            "",
            "=&=&=&%zz%&c=Home&c=Home",
            Encoding.Latin1.GetString(noise),
            string.Concat(Enumerable.Range(0, 10_000).Select(i => $"k{i}=1&")),
            "c=Home&f=index&x=" + new string('x', 100_000),
            $"i={vector}&p=" + Uri.EscapeDataString(Convert.ToBase64String(noise.AsSpan(0, 4096))),
            $"i={vector}&p=no+Base64",
            "i=AAAA&p=AAAA",
        ];
        foreach (var body in bodies)
        foreach (var isEnciphered in new[] { false, true })
        {
            using var request = new HttpRequestMessage(HttpMethod.Post, "app/i.php");
            request.Content = new StringContent(body, Encoding.UTF8, "application/x-www-form-urlencoded");
            if (isEnciphered)
                request.Headers.Add("Accept-ViewType", "7");
            using var answer = await client.Http.SendAsync(request);
            Assert.Equal(HttpStatusCode.OK, answer.StatusCode);
            Assert.InRange((await answer.Content.ReadAsByteArrayAsync()).Length, 100, 1000);
        }
        using var huge = new HttpRequestMessage(HttpMethod.Post, "app/i.php");
        huge.Content = new ByteArrayContent(new byte[10_000_000]);
        huge.Headers.ExpectContinue = true;
        using var refusal = await client.Http.SendAsync(huge);
        Assert.Equal(HttpStatusCode.RequestEntityTooLarge, refusal.StatusCode);
        await client.Send("Home/index");
    }

    [Theory]
    [InlineData("\u0091\u0091\u0091\u0091")]
    [InlineData("\u00df\u00ff\u00ff\u00ff\u00ff")]
    [InlineData("\u0081\u00a1c\u00db\u00ff\u00ff\u00ff\u00ff")]
    [InlineData("\u0081\u00a1c\u0091\u0091\u0091\u0091")]
    [InlineData("")]
    public async Task An_enciphered_map_that_lies_is_refused(string packed)
    {
        await using var world = await TestWorld.Start();
        using var client = world.Client(enciphered: true);
        var reply = await client.PostPacked("app/i.php", Encoding.Latin1.GetBytes(packed));
        Assert.Equal(208, reply.Code);
    }
}
