using Server.Tests;
using Xunit;

namespace Plexon.Tests;

public sealed class PurchaseTests : IAsyncLifetime
{
    const string Product = "munyora_opal_026";
    const int Amount = 26;

    TestWorld world = null!;
    GameClient server = null!;
    int opalsBefore;

    public async ValueTask InitializeAsync()
    {
        world = await TestWorld.Start();
        world.StartSdk();
        server = await world.EnterServer(world.SignIn());
        opalsBefore = await Opals();
    }

    public async ValueTask DisposeAsync()
    {
        server.Dispose();
        await world.DisposeAsync();
    }

    [Fact]
    public void Prices_come_for_the_products_that_the_shop_has()
    {
        using var wanted = new StringList([Product, "unheard_of"]);
        var prices = world.Ask<Dictionary<string, string>>(answer =>
            Billing.getProductInfo(wanted, (_, result, _) =>
                answer(result!.getProductList().ToDictionary(p => p.getProductId()!, p => p.getPrice()!))
            )
        );
        Assert.Equal(new() { [Product] = "480" }, prices);
    }

    [Fact]
    public async Task A_paid_order_is_credited_before_the_game_hears_of_it()
    {
        Assert.Null(Buy(await NewOrder()));
        Assert.Contains("480円", Assert.Single(world.Player.Questions));
        Assert.Equal(Amount, await Gained());
    }

    [Fact]
    public async Task A_player_who_says_no_pays_nothing()
    {
        world.Player.Answers = _ => false;
        Assert.Equal((int)BillingError.BillingAppStoreCancelError, Buy(await NewOrder())!.Value.Code);
        Assert.Equal(0, await Gained());
    }

    [Fact]
    public void An_order_that_the_server_never_gave_out_is_refused()
    {
        Assert.Equal((int)BillingError.BillingVerificationRefusalError, Buy("made-up")!.Value.Code);
        world.StartGame();
        world.StartSdk();
        Assert.Empty(world.Troubles);
    }

    [Fact]
    public async Task An_order_counts_once_when_the_answer_gets_lost()
    {
        world.Server.Trouble = new()
        {
            Command = "PlexonApi/onCompletedPaying",
            LosesReply = true,
            Times = 2,
        };
        Assert.Null(Buy(await NewOrder()));
        Assert.Equal(Amount, await Gained());
    }

    [Fact]
    public async Task An_order_counts_once_when_the_server_dies_after_the_payment()
    {
        var order = await NewOrder();
        world.Player.Answers = _ =>
        {
            Task.Run(world.StopServer).Wait();
            return true;
        };
        var restart = Task.Delay(300).ContinueWith(_ => world.StartServer()).Unwrap();
        Assert.Null(Buy(order));
        await restart;
        Assert.Equal(Amount, await Gained());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task An_order_counts_once_when_the_game_dies_after_the_payment(bool hasReachedServer)
    {
        var order = await NewOrder();
        if (hasReachedServer)
            world.Server.Trouble = new() { Command = "PlexonApi/onCompletedPaying", Delay = TimeSpan.FromSeconds(1) };
        else
            world.Player.Answers = _ =>
            {
                Task.Run(world.StopServer).Wait();
                return true;
            };
        Buy(order, (_, _) => Assert.Fail("The game is dead."));
        Thread.Sleep(200);

        if (!hasReachedServer)
            await world.StartServer();
        world.Server.Trouble = null;
        world.StartGame();
        world.StartSdk();
        Assert.Equal(Amount, await Gained());

        world.StartGame();
        world.StartSdk();
        Assert.Equal(Amount, await Gained());
    }

    static BillingService Billing => ServiceManager.getInstance()!.getService<BillingService>()!;

    (int Code, string? Message)? Buy(string order) => world.Try(answer => Buy(order, answer));

    void Buy(string order, Action<bool, Error?> answer) =>
        Billing.doPurchase(
            Product,
            "LUMO_GG",
            $"http://127.0.0.1:{world.Server.Port}/app/ni.php?c=PlexonApi&f=onCompletedPaying&b=secret",
            (isSuccess, _, _, error) => answer(isSuccess, error),
            "{}",
            order,
            "comment"
        );

    async Task<string> NewOrder() =>
        (await server.Send("PlexonApi/issueUniqueIDAfterAuthorization", ("PROVIDER_ID", 1))).Text("UNIQUE_ID");

    async Task<int> Opals() => (await server.Send("Shop/getFirstCoinBalanceAfterBuying")).Int("USER_FIRST_COIN.TOTAL");

    async Task<int> Gained() => await Opals() - opalsBefore;
}
