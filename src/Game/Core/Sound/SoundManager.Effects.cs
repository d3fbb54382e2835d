namespace Lumo;

public sealed partial class SoundManager
{
    /// <summary>How far the pitch of a varied sound strays either way.</summary>
    const float PitchRange = 0.03f;

    /// <summary>What is heard again and again in a play, and has no melody that would be out of tune.</summary>
    static readonly string[] VariedSounds =
    [
        AppDefine.SE.PIECE_TOUCH,
        AppDefine.SE.PIECE_UNION,
        AppDefine.SE.BOMB_EXPLODE1,
        AppDefine.SE.BOMB_EXPLODE2,
        AppDefine.SE.BOMB_EXPLODE3,
    ];

    /// <summary>
    /// Hundreds of coins ring in a play, and a hundred bombs are born alone. They are tuned, and fit the board's scale when
    /// they sound lower by one of these numbers of semitones.
    /// </summary>
    static readonly Dictionary<string, int[]> TunedSounds = new()
    {
        [AppDefine.SE.COIN_GET] = [0, 2, 5],
        [AppDefine.SE.BOMB_GENERATE_01] = [0, 3, 5],
    };

    /// <summary>The channels of each kind of effect.</summary>
    readonly Channel[][] _kinds = new Channel[ChannelCounts.Length][];

    /// <summary>The channel that each kind uses next.</summary>
    readonly int[] _next = new int[ChannelCounts.Length];

    Channel[] _channels = [];
    int _nextID;

    /// <summary>
    /// Plays an effect on its kind's next channel. Gives the sound's id, or -1 while that channel still cools down.
    /// </summary>
    /// <param name="semitones">How much higher it sounds than it was made.</param>
    public int PlaySE(
        string fileName,
        SEType type = SEType.None,
        float volume = 1,
        float cooldown = 0,
        float semitones = 0
    )
    {
        var channels = _kinds[(int)type];
        var index = _next[(int)type];
        var channel = channels[index];
        if (channel.Cooldown > 0)
            return -1;
        channel.Cooldown = cooldown;
        channel.ID = _nextID++;
        channel.Volume = volume;
        channel.Player.Clip = GetAudioClip(fileName);
        if (channel.Player.Clip is null)
            Log.Error($"the sound \"{fileName}\" hasn't been loaded, so it stays silent");
        channel.Player.Volume = EffectVolume * volume;
        channel.Player.Pitch = PitchOf(fileName) * MathF.Pow(MUSIC_SCALE_BASE, semitones);
        channel.Player.Play();
        _next[(int)type] = (index + 1) % channels.Length;
        if (type is SEType.BombExplode or SEType.Voice2)
            SoftenOthers(channels, channel);
        return channel.ID;
    }

    public void PauseSE(int id) => Find(id)?.Player.Pause();

    public void UnPauseSE(int id) => Find(id)?.Player.Resume();

    public void StopSE(int id) => Find(id)?.Player.Stop();

    public void StopAllSE()
    {
        foreach (var channel in _channels)
            channel.Player.Stop();
    }

    public void PauseAllPlayingSE()
    {
        foreach (var channel in _channels)
            channel.Player.Pause();
    }

    public void UnPauseAllPlayingSE()
    {
        foreach (var channel in _channels)
            channel.Player.Resume();
    }

    static float PitchOf(string fileName)
    {
        if (TunedSounds.TryGetValue(fileName, out var steps))
            return MathF.Pow(MUSIC_SCALE_BASE, -steps[Luck.Decoration.Next(steps.Length)]);
        return VariedSounds.Contains(fileName) ? 1 + PitchRange * (2 * Luck.Decoration.NextSingle() - 1) : 1;
    }

    /// <summary>Halves a kind's older sounds, so that many explosions or coins don't drown the others.</summary>
    static void SoftenOthers(Channel[] channels, Channel newest)
    {
        foreach (var channel in channels)
        {
            if (channel != newest && channel.Player.IsPlaying)
                channel.Player.Volume /= 2;
        }
    }

    void MakeChannels()
    {
        for (var kind = 0; kind < _kinds.Length; kind++)
        {
            _kinds[kind] = new Channel[ChannelCounts[kind]];
            for (var i = 0; i < _kinds[kind].Length; i++)
                _kinds[kind][i] = new Channel(Object.Add<SoundPlayer>());
        }
        _channels = [.. _kinds.SelectMany(static channels => channels)];
    }

    Channel? Find(int id) => Array.Find(_channels, channel => channel.ID == id);

    sealed class Channel(SoundPlayer player)
    {
        public SoundPlayer Player { get; } = player;

        /// <summary>The last sound's id.</summary>
        public int ID { get; set; }

        /// <summary>The volume that the caller asked for, before the player's setting is applied.</summary>
        public float Volume { get; set; } = 1;

        /// <summary>Seconds until the channel may sound again.</summary>
        public float Cooldown { get; set; }
    }
}
