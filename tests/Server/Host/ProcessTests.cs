/*
 * Runs the server as a separate process on a temporary world folder and checks what survives
 * kills, an emptied database, unwritable files and a fresh home. ServerProcess starts, kills and
 * restarts the program, while GameClient plays against it. The refusal test also starts the
 * program directly through RunAsPlainUser, to read its exit code and error text. The two tests of
 * file rights return at once on systems other than Linux. In each test the server has stopped
 * before its folder is deleted.
 */
using System.Diagnostics;
using System.Net.Sockets;
using Xunit;

namespace Server.Tests;

/// <summary>What shows only when the server is a process of its own.</summary>
public class ProcessTests
{
    [Fact]
    public async Task A_killed_server_has_lost_no_answered_command_and_applied_none_twice()
    {
        const int kills = 3;
        const int commandsBetween = 100;
        const int opalsEach = 100;
        var opals = TestMaster.Data.NewAccount.Opals;
        var folder = Directory.CreateTempSubdirectory("munyora-").FullName;
        File.WriteAllText(Path.Combine(folder, "server.json"), """{ "developer": true }""");
        using var server = await ServerProcess.Start(folder);
        // Players 1 and 3 are enciphered, 0 and 2 are not, so both kinds of client live through
        // the same kills.
        var players = Enumerable
            .Range(0, 4)
            .Select(i => new GameClient(folder, $"player{i}", () => DateTime.Now, enciphered: i % 2 == 1))
            .ToArray();
        foreach (var player in players)
            await player.Enter();

        // The four Charge tasks share this count of answered commands, hence the interlocked
        // increment and the volatile read.
        var charged = 0;
        var charging = players.Select(player => Charge(player, kills * commandsBetween)).ToArray();
        for (var kill = 1; kill <= kills; kill++)
        {
            // The kills wait for 100, 200 and 300 answers of all players together. The four send
            // 1200 in all, so the thresholds lie well before the end of the work.
            while (Volatile.Read(ref charged) < kill * commandsBetween)
                await Task.Delay(1);
            server.Kill();
            await server.Restart();
        }
        await Task.WhenAll(charging);

        foreach (var player in players)
        {
            // Each player gains 3 * 100 * 100 = 30000 opals. A lost command would leave 100 fewer
            // and one applied twice 100 more, so this one comparison checks both.
            Assert.Equal(opals + kills * commandsBetween * opalsEach, await player.Opals());
            player.Dispose();
        }
        Directory.Delete(folder, recursive: true);

        // A game sends a command again until it is answered.
        async Task Charge(GameClient player, int commands)
        {
            for (var left = commands; left > 0; )
                try
                {
                    await player.Send("Test/chargeCoin");
                    // Counted only after the answer. If the server dies after applying a command
                    // but before answering, the command goes out again, and the total holds only
                    // if the repeat isn't charged.
                    Interlocked.Increment(ref charged);
                    left--;
                }
                catch (Exception error) when (error is HttpRequestException or SocketException)
                {
                    await Task.Delay(10);
                }
        }
    }

    [Fact]
    public async Task A_world_whose_database_is_cut_to_nothing_after_a_kill_comes_back_with_its_player()
    {
        var folder = Directory.CreateTempSubdirectory("munyora-").FullName;
        using (var server = await ServerProcess.Start(folder))
        {
            using var before = new GameClient(folder, "player", () => DateTime.Now);
            await before.Enter();
            server.Kill();
            await server.Restart();

            server.Kill();
            // The server must be dead while the file is emptied. The file stays in place with a
            // length of zero, which is not the same as a missing file.
            File.WriteAllBytes(Path.Combine(folder, "players.db"), []);
            await server.Restart();

            using var after = new GameClient(folder, "player", () => DateTime.Now);
            // A new client of the same name must still be known, although the database had lost
            // all its content.
            Assert.Equal(1, (await after.Send("Title/checkAccount")).Int("IS_USER"));
        }
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task A_world_with_a_file_that_cannot_be_written_is_refused_by_the_files_name()
    {
        if (!OperatingSystem.IsLinux())
            return;
        var folder = Directory.CreateTempSubdirectory("munyora-").FullName;
        // One start and stop creates the files whose rights the loop changes. Setting the mode of
        // a missing file throws, so all four must still be there.
        using (await ServerProcess.Start(folder)) { }
        foreach (var name in new[] { "server.lock", "players.tally", "players.db", "players.db-shm" })
        {
            var file = Path.Combine(folder, name);
            File.SetUnixFileMode(file, UnixFileMode.UserRead);
            var (exitCode, answer) = await RunAsPlainUser(Path.Combine(AppContext.BaseDirectory, "Server"), folder);
            Assert.Equal((int)ServerProgram.Failure.NoAccess, exitCode);
            // Ten characters turn "players.db-shm" into "players.db", so a complaint about the
            // database itself also passes. The dot doesn't match a line break, so the answer must
            // be a single line.
            Assert.Matches($"^The server can't start: .*{name[..10]}.* Make the world's files your own.*\n$", answer);
            // The right to write returns before the next round, so that each round has only one
            // file to fail on.
            File.SetUnixFileMode(file, UnixFileMode.UserRead | UnixFileMode.UserWrite);
        }
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task A_new_users_world_lies_in_the_own_home()
    {
        if (!OperatingSystem.IsLinux())
            return;
        var home = Directory.CreateTempSubdirectory("munyora-").FullName;
        var world = Path.Combine(home, ".local/share/munyora");
        // The whole mode is compared, so any right for the group or others fails the test.
        using (await ServerProcess.Start(world, home))
            Assert.Equal(
                UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute,
                File.GetUnixFileMode(world)
            );
        Directory.Delete(home, recursive: true);
    }

    /// <summary>Root may write to any file, so it gives that right up.</summary>
    static async Task<(int ExitCode, string Errors)> RunAsPlainUser(string program, string world)
    {
        string[] command = [program, "--data", world];
        if (Environment.IsPrivilegedProcess)
            command = ["setpriv", "--inh-caps=-dac_override", "--bounding-set=-dac_override", .. command];
        using var process = Process.Start(
            new ProcessStartInfo(command[0], command[1..]) { RedirectStandardError = true }
        )!;
        // Reading begins before the wait, because a process that fills an unread pipe would block
        // and never exit.
        var errors = process.StandardError.ReadToEndAsync();
        // A server that isn't refused would run on, so the wait is limited to a minute.
        if (!process.WaitForExit(TimeSpan.FromMinutes(1)))
            process.Kill();
        return (process.ExitCode, await errors);
    }
}
