using Server.Tests;
using Xunit;

namespace Plexon.Tests;

public sealed class PurchaseTests : IAsyncLifetime
{
    TestWorld _world = null!;
    GameClient _server = null!;
    int _opalsBefore;

    public async ValueTask InitializeAsync()
    {
        _world = await TestWorld.Start();
        _world.StartSdk();
        _server = await _world.EnterServer(_world.SignIn());
        _opalsBefore = await _server.Opals();
    }

    public async ValueTask DisposeAsync()
    {
        _server.Dispose();
        await _world.DisposeAsync();
    }

    [Fact]
    public void Prices_come_for_the_products_that_the_shop_has()
    {
        using var wanted = new StringList([Shopping.Product, "unheard_of"]);
        var prices = _world.Ask<Dictionary<string, string>>(answer =>
            Shopping.Billing.getProductInfo(wanted, (_, result, _) =>
                answer(result!.getProductList().ToDictionary(p => p.getProductId()!, p => p.getPrice()!))
            )
        );
        Assert.Equal(new() { [Shopping.Product] = $"{Shopping.Price}" }, prices);
    }

    [Fact]
    public async Task A_paid_order_is_credited_before_the_game_hears_of_it()
    {
        Assert.Null(Buy(await NewOrder()));
        Assert.Contains($"{Shopping.Price}円", Assert.Single(_world.Player.Questions));
        Assert.Equal(Shopping.Amount, await Gained());
    }

    [Fact]
    public async Task A_player_who_says_no_pays_nothing()
    {
        _world.Player.Answers = _ => false;
        Assert.Equal((int)BillingError.BillingAppStoreCancelError, Buy(await NewOrder())!.Value.Code);
        Assert.Equal(0, await Gained());
    }

    [Fact]
    public void An_order_that_the_server_never_gave_out_is_refused()
    {
        Assert.Equal((int)BillingError.BillingVerificationRefusalError, Buy("made-up")!.Value.Code);
        _world.StartGame();
        _world.StartSdk();
        Assert.Empty(_world.Troubles);
    }

    [Fact]
    public async Task An_order_that_meets_maintenance_is_credited_at_the_next_start()
    {
        await PayDuringMaintenance();
        Assert.Equal(0, await Gained());
        _world.StartGame();
        _world.StartSdk();
        Assert.Equal(Shopping.Amount, await Gained());
    }

    [Fact]
    public async Task An_order_that_waits_is_not_pushed_out_by_those_that_the_player_cancels()
    {
        await PayDuringMaintenance();
        _world.Player.Answers = _ => false;
        for (var time = 0; time < 40; time++)
            Buy(await NewOrder());

        _world.StartGame();
        _world.StartSdk();

        Assert.Equal(Shopping.Amount, await Gained());
    }

    [Fact]
    public async Task An_order_that_waits_outlives_what_another_window_saves()
    {
        var otherWindow = AuthManager.getInstance()!;
        _world.StartGame();
        await PayDuringMaintenance();

        Assert.Null(_world.Try(answer => otherWindow.refresh(answer.Invoke)));
        _world.StartGame();
        _world.StartSdk();

        Assert.Equal(Shopping.Amount, await Gained());
    }

    [Fact]
    public async Task An_order_counts_once_when_the_answer_gets_lost()
    {
        _world.Server.Trouble = new()
        {
            Command = "PlexonApi/onCompletedPaying",
            LosesReply = true,
            Times = 2,
        };
        Assert.Null(Buy(await NewOrder()));
        Assert.Equal(Shopping.Amount, await Gained());
    }

    [Fact]
    public async Task An_order_counts_once_when_the_server_dies_after_the_payment()
    {
        var order = await NewOrder();
        _world.Player.Answers = _ =>
        {
            Task.Run(_world.StopServer).Wait();
            return true;
        };
        Assert.Null(
            _world.Try(answer =>
            {
                Shopping.Buy(order, answer);
                for (var frame = 0; frame < 60; frame++)
                    _world.Update();
                Task.Run(_world.StartServer).Wait();
            })
        );
        Assert.Equal(Shopping.Amount, await Gained());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task An_order_counts_once_when_the_game_dies_after_the_payment(bool hasReachedServer)
    {
        var order = await NewOrder();
        if (hasReachedServer)
            _world.Server.Trouble = new() { Command = "PlexonApi/onCompletedPaying", LosesReply = true };
        else
            _world.Player.Answers = _ =>
            {
                Task.Run(_world.StopServer).Wait();
                return true;
            };
        Shopping.Buy(order, (_, _) => Assert.Fail("The game is dead."));
        _world.Update();

        if (!hasReachedServer)
            await _world.StartServer();
        _world.Server.Trouble = null;
        _world.StartGame();
        _world.StartSdk();
        Assert.Equal(Shopping.Amount, await Gained());

        _world.StartGame();
        _world.StartSdk();
        Assert.Equal(Shopping.Amount, await Gained());
    }

    async Task PayDuringMaintenance()
    {
        var order = await NewOrder();
        _world.Server.Trouble = new() { Refusal = new(new(203), "メンテナンス中です"), Times = 1 };
        Assert.Equal((int)BillingError.BillingVerificationServerError, Buy(order)!.Value.Code);
    }

    (int Code, string? Message)? Buy(string order) => _world.Try(answer => Shopping.Buy(order, answer));

    Task<string> NewOrder() => _server.NewOrder();

    async Task<int> Gained() => await _server.Opals() - _opalsBefore;
}
