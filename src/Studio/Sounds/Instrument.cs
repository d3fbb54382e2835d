using System.Globalization;
using Studio.Building;

namespace Studio.Sounds;

/// <summary>
/// How an instrument sounds, by its line in "content/sounds/instruments":
/// <code>
/// marimba tones="1 1 1, 4 0.2 0.3" attack=0.002 ring=0.5
/// </code>
/// </summary>
sealed record Instrument(string Name)
{
    const int ThroatTones = 24;

    /// <summary>"ratio level ring" of each tone.</summary>
    public Partial[] Partials { get; private init; } = [];

    /// <summary>Seconds until it is at its loudest.</summary>
    public double Attack { get; private init; }

    /// <summary>Seconds in which middle C fades to a third; higher notes fade sooner.</summary>
    public double Ring { get; private init; }

    /// <summary>Whether it sounds on for as long as the note is held, as a flute does, instead of fading from the start.</summary>
    public bool IsHeld { get; private init; }

    /// <summary>Seconds in which it falls silent when the note has ended; 0 if it is left ringing.</summary>
    public double Release { get; private init; }

    /// <summary>The frequency in Hz below which its tones weaken, as a small box carries no low ones.</summary>
    public double Body { get; private init; }

    /// <summary>The vibrato's depth in semitones.</summary>
    public double Vibrato { get; private init; }

    /// <summary>The semitones by which a note begins too high, and the seconds in which it glides to its pitch.</summary>
    public (double Height, double Time) Bend { get; private init; }

    /// <summary>Filtered noise, for breath and brushes: its level, its frequency in Hz, and its decay in seconds.</summary>
    public (double Level, double Height, double Ring) Air { get; private init; }

    /// <summary>What a creature says where a score doesn't tell; nothing for an instrument.</summary>
    public string Syllable { get; private init; } = "";

    /// <summary>The size of the singer's mouth: higher is smaller.</summary>
    public double Mouth { get; private init; }

    /// <summary>How deep a purr's pulses are, from 0 to 1, and how many come in a second.</summary>
    public (double Depth, double Speed) Purr { get; private init; }

    /// <summary>What is played where a score only says "x".</summary>
    public int Pitch { get; private init; }

    /// <summary>Seconds in which a note fades to a third; the higher, the sooner.</summary>
    public double RingAt(double pitch) => Ring * Math.Pow(2, (60 - pitch) / 24);

    public static Instrument Read(Line line)
    {
        var name = line.Word("the name");
        var syllable = line.Setting("says");
        if (syllable.Length > 0 && !Sounds.Syllable.CanRead(syllable))
            throw line.Wrong($"no mouth can say \"{syllable}\"");
        var instrument = new Instrument(name)
        {
            Partials =
                syllable.Length > 0
                    ? Throat(line.Setting("soft", 1f))
                    : [.. Split(line.Setting("tones", "1 1 1")).Select(t => new Partial(t[0], t[1], t[2]))],
            Attack = line.Setting("attack", 0.002f),
            Ring = line.Setting("ring", 1f),
            IsHeld = line.Take("held") is not null,
            Release = line.Setting("release", 0f),
            Body = line.Setting("body", 0f),
            Vibrato = line.Setting("vibrato", 0f),
            Bend = Split(line.Setting("bend", "0 1"))[0] is [var height, var time] ? (height, time) : (0, 1),
            Air = Split(line.Setting("air", "0 1000 1"))[0] is [var level, var hz, var ring]
                ? (level, hz, ring)
                : default,
            Syllable = syllable,
            Purr = Split(line.Setting("purr", "0 1"))[0] is [var depth, var speed] ? (depth, speed) : default,
            Mouth = line.Setting("mouth", 1f),
            Pitch = Sounds.Pitch.Read(line.Setting("pitch", "c4")) ?? throw line.Wrong("pitch= should be a note"),
        };
        line.End();
        return instrument;

        double[][] Split(string text)
        {
            try
            {
                return
                [
                    .. text.Split(',')
                        .Select(part =>
                            part.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Number).ToArray()
                        ),
                ];
            }
            catch (FormatException)
            {
                throw line.Wrong($"\"{text}\" should be numbers");
            }
        }
    }

    /// <summary>The tones of a throat, before the mouth forms them; the softer it is, the sooner they fade upwards.</summary>
    static Partial[] Throat(double softness) =>
        [.. Enumerable.Range(1, ThroatTones).Select(ratio => new Partial(ratio, Math.Pow(ratio, -softness), 1))];

    static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);
}
