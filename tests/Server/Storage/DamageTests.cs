using System.Text;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.Time.Testing;
using Server.Storage;
using Xunit;

namespace Server.Tests;

/// <summary>Worlds whose files are damaged between two starts.</summary>
public sealed class DamageTests : IDisposable
{
    const int PageSize = 4096;

    static readonly string[] Players = ["copied", "journalled", "last"];

    /// <summary>What is done to the database after a kill, and how many of the players come back.</summary>
    static readonly Dictionary<string, (Action<string> Damage, int Left)> Damages = new()
    {
        ["cut to nothing"] = (path => File.WriteAllBytes(path, []), 1),
        ["missing"] = (File.Delete, 1),
        ["without its journal"] = (path => File.Delete(path + "-wal"), 1),
        ["first byte of the journal changed"] = (path => Flip(path + "-wal", 0), 1),
        ["last byte of the journal changed"] = (path => Flip(path + "-wal", ^1), 2),
        ["format in the header changed"] = (path => Flip(Merged(path), 18), 1),
        ["a byte of a record changed"] = (path => Flip(Merged(path), "record of last"u8), 1),
        ["page of the players damaged"] = (path => Flip(Merged(path), RootOf(path, "player")), 1),
        ["page of the replies damaged"] = (path => Flip(Merged(path), RootOf(path, "reply")), 3),
    };

    readonly string _folder = Directory.CreateTempSubdirectory("munyora-").FullName;
    readonly StringWriter _log = new();

    public static TheoryData<string> DamageNames => [.. Damages.Keys];

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Theory]
    [MemberData(nameof(DamageNames))]
    public async Task A_damaged_database_is_put_aside_and_the_players_come_back(string name)
    {
        var (path, lastId) = await KilledWorld();
        Damages[name].Damage(path);

        using var store = Open(path);

        Assert.Equal(Players[..Damages[name].Left], store.ReadAll().Select(player => player.Mid));
        Assert.Contains($"changes lost: {Players.Length - Damages[name].Left}", _log.ToString());
        Assert.NotEmpty(
            Directory.GetFiles(Path.Combine(_folder, "killed", "damaged"), "*", SearchOption.AllDirectories)
        );
        Assert.True(await Add(store, "next") > lastId);
    }

    [Fact]
    public async Task A_kill_alone_loses_nothing_and_a_damaged_copy_is_made_anew()
    {
        var (path, _) = await KilledWorld();
        Flip(Path.ChangeExtension(path, "copy.db"), "record of copied"u8);
        Open(path).Dispose();
        Assert.Empty(_log.ToString());

        File.Delete(path);
        using var store = Open(path);

        Assert.Equal(Players, store.ReadAll().Select(player => player.Mid));
    }

    [Fact]
    public async Task A_file_that_takes_the_open_ones_place_is_left_as_it_is()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Windows lets nobody replace an open file.");
        var (other, _) = await KilledWorld();
        var path = PathIn("open");
        using (var store = Open(path))
        {
            await Add(store, "before");
            File.Move(other, path, overwrite: true);
            await Assert.ThrowsAsync<SqliteException>(() => Add(store, "after"));
        }

        using var next = Open(path);

        Assert.Equal(Players[..1], next.ReadAll().Select(player => player.Mid));
    }

    [Theory]
    [InlineData(true, true)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public async Task A_backup_that_is_copied_over_the_open_files_is_left_as_it_is(bool hasJournal, bool hasPlayed)
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Windows lets nobody write into these files while they are open.");
        var (backup, _) = await KilledWorld();
        if (!hasJournal)
            Merged(backup);
        var path = PathIn("open");
        using (var store = Open(path))
        {
            if (hasPlayed)
                await Add(store, "before");
            // Some backups leave out the journal's index, which SQLite makes anew.
            foreach (var file in Directory.GetFiles(Path.GetDirectoryName(backup)!).Where(f => !f.EndsWith("-shm")))
                File.WriteAllBytes(Path.Combine(_folder, "open", Path.GetFileName(file)), File.ReadAllBytes(file));
            await Assert.ThrowsAsync<SqliteException>(() => Add(store, "after"));
        }

        using var next = Open(path);

        Assert.Equal(Players, next.ReadAll().Select(player => player.Mid));
        Assert.Empty(_log.ToString());
    }

    [Fact]
    public async Task An_idle_store_has_everything_in_its_database_and_in_its_copy()
    {
        var path = PathIn("world");
        var clock = new FakeTimeProvider();
        using var store = new PlayerStore(path, new LineLogger(_log), clock);
        await Add(store, "copied");

        foreach (var file in new[] { path, Path.ChangeExtension(path, "copy.db") })
            Assert.True(SpinWait.SpinUntil(() => Holds(file), TimeSpan.FromMinutes(1)), file);

        // The store is kept up on a thread of its own, a step each second.
        bool Holds(string file)
        {
            clock.Advance(TimeSpan.FromSeconds(1));
            return File.ReadAllBytes(file).AsSpan().IndexOf("record of copied"u8) >= 0;
        }
    }

    [Fact]
    public async Task A_database_of_an_earlier_build_opens_and_an_erased_players_id_stays_used()
    {
        var path = WorldOfAnEarlierBuild();
        using (var first = Open(path))
        {
            using var transaction = await first.BeginTransaction();
            first.Erase(first.Find("mio")!.UserId);
            transaction.Commit();
        }
        File.Copy(path, PathIn("elsewhere"));

        using var store = Open(PathIn("elsewhere"));

        Assert.Equal(100008, await Add(store, "next"));
        Assert.Empty(_log.ToString());
    }

    [Fact]
    public void Damage_is_noticed_in_a_record_that_only_an_earlier_build_has_written()
    {
        var path = WorldOfAnEarlierBuild();
        Open(path).Dispose();
        Flip(path, "record of mio"u8);

        using var store = Open(path);

        Assert.Equal("record of mio"u8, store.Find("mio")!.Document);
    }

    [Theory]
    [InlineData("players.db-wal")]
    [InlineData("players.copy.db")]
    public void What_is_left_of_a_world_is_put_aside_and_not_taken_for_a_new_one(string file)
    {
        var path = PathIn("world");
        File.WriteAllText(Path.Combine(_folder, "world", file), "remains");

        Open(path).Dispose();

        var aside = Assert.Single(Directory.GetDirectories(Path.Combine(_folder, "world", "damaged")));
        Assert.Equal("remains", File.ReadAllText(Path.Combine(aside, file)));
        Assert.Contains("begins without players", _log.ToString());
    }

    /// <summary>A database without checksums and tally, with one player.</summary>
    string WorldOfAnEarlierBuild()
    {
        var path = PathIn("world");
        Ask(
            path,
            """
            CREATE TABLE player (
                user_id INTEGER PRIMARY KEY, mid TEXT NOT NULL UNIQUE, replies INTEGER NOT NULL, document BLOB NOT NULL);
            CREATE TABLE reply (place INTEGER PRIMARY KEY, request BLOB NOT NULL, reply BLOB NOT NULL);
            INSERT INTO player VALUES (100007, 'mio', 0, CAST('record of mio' AS BLOB));
            """
        );
        return path;
    }

    /// <summary>The files as a kill leaves them: the first player is in database and copy, the others in the journal alone.</summary>
    async Task<(string Path, int LastId)> KilledWorld()
    {
        using (var earlier = Open(PathIn("world")))
            await Add(earlier, Players[0]);
        using var store = Open(PathIn("world"));
        await Add(store, Players[1]);
        var lastId = await Add(store, Players[2]);
        var path = PathIn("killed");
        foreach (var file in Directory.GetFiles(Path.Combine(_folder, "world")))
            File.Copy(file, Path.Combine(_folder, "killed", Path.GetFileName(file)));
        return (path, lastId);
    }

    string PathIn(string world) =>
        Path.Combine(Directory.CreateDirectory(Path.Combine(_folder, world)).FullName, "players.db");

    PlayerStore Open(string path) => new(path, new LineLogger(_log), new NoTicks());

    static async Task<int> Add(PlayerStore store, string mid)
    {
        using var transaction = await store.BeginTransaction();
        var userId = store.NewUserId();
        store.Save(userId, mid, Encoding.UTF8.GetBytes($"record of {mid}"));
        transaction.Commit();
        return userId;
    }

    static object? Ask(string path, string sql)
    {
        using var database = new Database(path);
        return database.Value(sql);
    }

    static string Merged(string path)
    {
        Ask(path, "PRAGMA wal_checkpoint(TRUNCATE)");
        return path;
    }

    static int RootOf(string path, string table) =>
        PageSize * ((int)(long)Ask(path, $"SELECT rootpage FROM sqlite_schema WHERE name = '{table}'")! - 1);

    static void Flip(string file, ReadOnlySpan<byte> text) =>
        Flip(file, File.ReadAllBytes(file).AsSpan().IndexOf(text));

    static void Flip(string file, Index place)
    {
        var bytes = File.ReadAllBytes(file);
        bytes[place] ^= 0x10;
        File.WriteAllBytes(file, bytes);
    }

    /// <summary>Keeps a store from ever finding itself idle, so that its journal stays as the test has filled it.</summary>
    sealed class NoTicks : TimeProvider
    {
        public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
            base.CreateTimer(callback, state, Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
    }
}
