using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>The machine's loudspeakers, if it has any.</summary>
public static unsafe class SoundDevice
{
    /// <summary>How far ahead Linux's sound server is fed. With the 20 ms that it is asked for otherwise, a busy machine has gaps.</summary>
    const string BufferMilliseconds = "60";

    /// <summary>What raylib leaves of a stream that plays in the middle between left and right.</summary>
    const float MiddleVolume = 0.6875f;

    /// <summary>Many times what opening usually takes. The window stands still meanwhile.</summary>
    static readonly TimeSpan LongestOpen = TimeSpan.FromSeconds(2);

    /// <summary>Several times what closing usually takes. The window stands still meanwhile, and the program can end without it.</summary>
    static readonly TimeSpan LongestClose = TimeSpan.FromSeconds(0.3);

    static AudioStream _stream;

    public static bool IsOpen { get; private set; }

    /// <summary>Begins to play what the mixer makes. Without a sound card all stays silent and goes on.</summary>
    public static void Open()
    {
        if (IsOpen)
            return;
        if (!OperatingSystem.IsLinux())
            Start();
        // A sound server that hangs would hold the game for good. Should it recover, the sound begins then.
        else if (!Background.Run(Start).Wait(LongestOpen))
            Log.Warning("The sound server doesn't answer; the game stays silent until it does.");
    }

    static void Start()
    {
        // Raylib has no setting for the device's buffer; this variable overrules what it asks for.
        if (OperatingSystem.IsLinux())
            NativeEnvironment.Set("PULSE_LATENCY_MSEC", BufferMilliseconds, overwrite: false);
        // The system and raylib would both complain in forms of their own, beside the log.
        SilenceSystem();
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        Raylib.InitAudioDevice();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        if (!Raylib.IsAudioDeviceReady())
        {
            Log.Warning("There is no sound card; the game stays silent.");
            return;
        }
        _stream = Raylib.LoadAudioStream(Mixer.Rate, 32, 2);
        Raylib.SetAudioStreamVolume(_stream, 1 / MiddleVolume);
        Raylib.SetAudioStreamCallback(_stream, &Fill);
        IsOpen = true;
        Raylib.PlayAudioStream(_stream);
    }

    public static void Close()
    {
        if (!IsOpen)
            return;
        IsOpen = false;
        Raylib.UnloadAudioStream(_stream);
        // It never returns if the system's sound server has ended or hangs, even if a new one runs by now.
        Background.Run(Raylib.CloseAudioDevice).Wait(LongestClose);
    }

    /// <summary>Linux's sound library writes thirty lines of errors where there is no sound card.</summary>
    static void SilenceSystem()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out var library))
            ((delegate* unmanaged[Cdecl]<void*, int>)NativeLibrary.GetExport(library, "snd_lib_error_set_handler"))(
                (delegate* unmanaged[Cdecl]<void>)&Ignore
            );
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore() { }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* samples, uint count) => Mixer.Mix(new Span<float>(samples, (int)count * 2));
}
