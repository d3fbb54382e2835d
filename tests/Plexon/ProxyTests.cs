using Xunit;

namespace Plexon.Tests;

public class ProxyTests
{
    [Fact]
    public void Two_threads_that_release_one_proxy_delete_its_object_once()
    {
        var deleted = new List<nint>();
        Thread? second = null;
        Proxy proxy = null!;
        proxy = new Proxy(7, handle =>
        {
            // The second release comes while the first is on its way into the library.
            second = new Thread(proxy.Dispose);
            second.Start();
            second.Join(TimeSpan.FromMilliseconds(200));
            deleted.Add(handle());
        });

        proxy.Dispose();
        second!.Join();

        Assert.Equal([7], deleted);
    }

    sealed class Proxy(nint handle, Action<Func<nint>> delete)
        : NativeObject(handle, handle, ownsNativeObject: true, keeper: null)
    {
        protected override void Delete() => delete(() => Handle);
    }
}
