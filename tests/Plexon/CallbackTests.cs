using Xunit;

namespace Plexon.Tests;

/// <summary>Answers that a library gives, from whatever thread and however often.</summary>
public class CallbackTests
{
    readonly CallbackTable _table = new();
    readonly List<string> _heard = [];

    [Fact]
    public void Each_answer_reaches_its_own_callback_once_and_on_the_library_s_thread()
    {
        var threads = new int[3];
        Action Hear(int i) => () => threads[i] += Environment.CurrentManagedThreadId;
        nint[] requests = [.. Enumerable.Range(0, 3).Select(i => _table.Register(Hear(i)))];
        Assert.Equal([0, 1, 2], requests);

        var library = new Thread(() =>
        {
            foreach (var request in new nint[] { 2, 0, 1, 1 })
                _table.Answer<Action>(request, callback => callback());
        });
        library.Start();
        library.Join();
        Assert.Equal(Enumerable.Repeat(library.ManagedThreadId, 3), threads);
    }

    [Fact]
    public void An_answer_that_nobody_waits_for_is_dropped_with_what_it_brought()
    {
        var error = new Error(-512, "late");
        _table.Answer<Action>(7, _ => Assert.Fail("Nobody asked."), error);
        Assert.Equal(0, Error.getCPtr(error));
    }

    [Fact]
    public async Task A_callback_that_throws_is_logged_and_the_next_one_is_called()
    {
        await using var world = await TestWorld.Start();
        world.StartSdk();
        var push = ServiceManager.getInstance()!.getService<PushService>()!;
        push.getPushStatus((_, _, _) => throw new InvalidOperationException("だめでした"));
        push.getPushStatus((isSuccess, status, _) => _heard.Add($"{isSuccess} {status}"));
        push.getPushStatus(null);
        PlexonLog.Report = error =>
        {
            world.Troubles.Add(error.Message);
            throw new IOException("The log is full.");
        };
        world.Update();
        Assert.Equal(["だめでした"], world.Troubles);
        Assert.Equal(["True PushStatusOn"], _heard);
    }
}
