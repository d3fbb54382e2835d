using System.ComponentModel;
using System.Diagnostics;
using System.Net.Sockets;
using System.Runtime.Versioning;
using System.Text;
using Engine;
using Server;

namespace App;

/// <summary>
/// Sees to it that the world's game server answers: starts it as a process of its own if none does, and again if that one
/// dies. The open connection tells the server that a game is there, and the game that the server is.
/// </summary>
sealed class LocalServer : IDisposable
{
    static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(50);

    /// <summary>One that can't start says why, and need not say it twenty times a second.</summary>
    static readonly TimeSpan PauseBetweenStarts = TimeSpan.FromSeconds(1);

    /// <summary>Of two games that start at once, one finds the world taken by the other's server, which answers soon.</summary>
    static readonly TimeSpan TimeForAnother = TimeSpan.FromSeconds(10);

    /// <summary>Why a server has not started, as players read it. Its own words, for whoever mends it, stand below.</summary>
    static readonly Dictionary<ServerProgram.Failure, string> Reasons = new()
    {
        [ServerProgram.Failure.BadFile] = "ゲームのファイルを読み込めません",
        [ServerProgram.Failure.NoAccess] = "ゲームのファイルに書き込めません",
        [ServerProgram.Failure.NoWorld] = "セーブデータを開けません",
    };

    readonly string _program;
    readonly string _world;
    readonly Stopwatch _sinceBegin = Stopwatch.StartNew();
    readonly CancellationTokenSource _end = new();
    readonly HttpClient _client = new(
        new SocketsHttpHandler
        {
            UseProxy = false,
            ConnectCallback = OperatingSystem.IsWindows() ? ConnectWithoutRepeats : null,
        }
    );
    Process? _process;

    /// <summary>One that somebody has started by hand is theirs to start again.</summary>
    bool _belongsToGames = true;

    public LocalServer(string program, string world)
    {
        (_program, _world) = (program, world);
        Task.Run(KeepAlive);
    }

    /// <summary>It has answered once, so its settings can be read.</summary>
    public bool IsReady { get; private set; }

    /// <summary>Why it could not start; empty as long as all is well.</summary>
    public string Trouble { get; private set; } = "";

    /// <summary>The same in the words of the server or the system.</summary>
    public string Details { get; private set; } = "";

    /// <summary>Leaves the server running, which ends by itself when no game is left.</summary>
    public void Dispose() => _end.Cancel();

    async Task KeepAlive()
    {
        ForgetOldPort();
        var sinceStart = new Stopwatch();
        while (!_end.IsCancellationRequested)
        {
            var isMissing = !await Attend() && _belongsToGames && _process is null or { HasExited: true };
            if (_end.IsCancellationRequested)
                return;
            if (isMissing && (!sinceStart.IsRunning || sinceStart.Elapsed > PauseBetweenStarts))
            {
                TryStart();
                sinceStart.Restart();
            }
            await Task.Delay(Pause);
        }
    }

    /// <summary>Stays connected for as long as the server lives. False if there was none.</summary>
    async Task<bool> Attend()
    {
        var wasThere = false;
        try
        {
            var port = await File.ReadAllTextAsync(Path.Combine(_world, "server.port"), _end.Token);
            var address = $"http://127.0.0.1:{port.Trim()}/alive";
            await using var stream = await _client.GetStreamAsync(address, _end.Token);
            using var reader = new StreamReader(stream);
            // Another world's server may have taken the port over.
            if (await reader.ReadLineAsync(_end.Token) != ServerSettings.Read(_world).World)
                return false;
            (wasThere, IsReady, _belongsToGames) = (true, true, false);
            _belongsToGames = await reader.ReadLineAsync(_end.Token) == ServerProgram.ForGames;
            while (await reader.ReadLineAsync(_end.Token) is not null) { }
        }
        catch (Exception trouble)
            when (trouble
                    is IOException
                        or HttpRequestException
                        or SocketException
                        or OperationCanceledException
                        or FormatException
                        or InvalidDataException
                        or UnauthorizedAccessException
            )
        {
            // No server yet, or no more, or files that say nothing: the caller sees to that.
        }
        return wasThere;
    }

    /// <summary>
    /// In a copied world, the port leads to the first one's server, which answers by the same name. A server keeps its
    /// world locked for as long as it runs, so behind a free lock the port is an old one.
    /// </summary>
    void ForgetOldPort()
    {
        try
        {
            using var claim = new FileStream(
                Path.Combine(_world, "server.lock"),
                FileMode.OpenOrCreate,
                FileAccess.ReadWrite,
                FileShare.None
            );
            File.Delete(Path.Combine(_world, "server.port"));
        }
        catch (Exception refusal) when (refusal is IOException or UnauthorizedAccessException)
        {
            // The world has a server, or will soon.
        }
    }

    /// <summary>Windows would try a refused connection again for two seconds, and only then the game would start a server.</summary>
    [SupportedOSPlatform("windows")]
    static async ValueTask<Stream> ConnectWithoutRepeats(SocketsHttpConnectionContext context, CancellationToken end)
    {
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        try
        {
            DropRepeats(socket);
            await socket.ConnectAsync(context.DnsEndPoint, end);
            return new NetworkStream(socket, ownsSocket: true);
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    /// <summary>Older systems don't know this, and just take their time.</summary>
    [SupportedOSPlatform("windows")]
    static void DropRepeats(Socket socket)
    {
        const int initialRetransmissions = unchecked((int)0x98000011);
        try
        {
            socket.IOControl(initialRetransmissions, [0xff, 0xff, 0xfe, 0], null);
        }
        catch (SocketException) { }
    }

    /// <summary>The program may be missing for a moment, as when a new one takes its place.</summary>
    void TryStart()
    {
        try
        {
            _process = StartProcess();
        }
        catch (Win32Exception trouble)
        {
            (Trouble, Details) = ("ゲームのプログラムが見つかりません", trouble.Message);
        }
    }

    /// <summary>The server's own lines go into the game's log, as long as there is a game.</summary>
    Process StartProcess()
    {
        var start = new ProcessStartInfo(_program, ["--server", ServerProgram.ForGames, "--data", _world])
        {
            // A console of its own would stay on the screen after the game.
            CreateNoWindow = true,
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            StandardOutputEncoding = Encoding.UTF8,
            StandardErrorEncoding = Encoding.UTF8,
        };
        var process = Process.Start(start)!;
        process.OutputDataReceived += static (_, line) => Forward(line.Data);
        process.ErrorDataReceived += (_, line) =>
        {
            Forward(line.Data);
            Details = line.Data ?? Details;
        };
        process.Exited += (_, _) =>
        {
            var failure = (ServerProgram.Failure)process.ExitCode;
            if (failure != ServerProgram.Failure.NoWorld || _sinceBegin.Elapsed > TimeForAnother)
                Trouble = Reasons.GetValueOrDefault(failure, "サーバーが停止しました");
        };
        process.EnableRaisingEvents = true;
        process.BeginOutputReadLine();
        process.BeginErrorReadLine();
        return process;

        static void Forward(string? line)
        {
            if (line is { Length: > 0 })
                Log.Pass(line);
        }
    }
}
