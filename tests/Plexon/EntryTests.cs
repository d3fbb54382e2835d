using System.Reflection;
using System.Runtime.CompilerServices;
using Plexon.Local;
using Xunit;

namespace Plexon.Tests;

/// <summary>Every entry of the four libraries, found through the proxies that call them.</summary>
public class EntryTests
{
    static readonly Type[] Proxies =
    [
        .. typeof(NativeObject)
            .Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(NativeObject)) && !type.IsAbstract),
    ];

    public static TheoryData<Type> Records =>
        [.. Proxies.Where(type => type.IsSubclassOf(typeof(NativeRecord)) && type.GetConstructor([]) is not null)];

    [Fact]
    public void Every_entry_is_there()
    {
        var entries = Proxies
            .SelectMany(proxy => proxy.GetFields(BindingFlags.Static | BindingFlags.NonPublic))
            .Where(field => field.FieldType == typeof(Entry))
            .Select(field => (Entry)field.GetValue(null)!)
            .ToList();
        Assert.Distinct(entries.Select(entry => entry.Name));
        Assert.All(entries, entry => Assert.NotEqual(0, entry.Address));
    }

    [Theory]
    [MemberData(nameof(Records))]
    public void A_record_gives_back_what_was_put_in_and_frees_what_it_owns(Type type)
    {
        CollectGarbage();
        var before = Objects.Count;
        using (var record = (NativeRecord)Activator.CreateInstance(type)!)
        {
            ProxyFields.Fill(record);
            ProxyFields.AssertFilled(record);
            if (type.GetConstructor([type]) is { } copying)
            {
                using var copy = (NativeRecord)copying.Invoke([record]);
                record.Dispose();
                ProxyFields.AssertFilled(copy);
            }
        }
        CollectGarbage();
        Assert.Equal(before, Objects.Count);
    }

    [Fact]
    public void Ten_thousand_dropped_proxies_leave_nothing_behind()
    {
        CollectGarbage();
        var before = Objects.Count;
        MakeAndDrop(10_000);
        CollectGarbage();
        Assert.Equal(before, Objects.Count);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    static void MakeAndDrop(int count)
    {
        for (var i = 0; i < count; i++)
        {
            var payload = new NotificationPayload();
            payload.getNotificationInfoList().Add(new NotificationInfo());
            payload.getNotificationInfoList()[0].setTitle("お知らせ");
        }
    }

    static void CollectGarbage()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
    }
}
