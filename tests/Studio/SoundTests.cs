using System.Text.Json.Nodes;
using Engine;
using Studio.Sounds;
using Xunit;

namespace Studio.Tests;

public sealed class SoundTests(SoundTests.Content content) : IClassFixture<SoundTests.Content>
{
    /// <summary>Where the game looks for its sounds: the built-in ones by path, the others in packages of their own.</summary>
    static IEnumerable<string> Wanted =>
        [
            "resources/opening",
            "resources/Sounds/BGM/bgm_0001",
            .. Enumerable.Range(2, 7).Select(n => $"parts/bgm_{n:0000}/bgm_{n:0000}"),
            .. Enumerable.Range(1, 3).Select(n => $"resources/Sounds/SE/se_{n:0000}"),
            .. Enumerable.Range(4, 63).Where(n => n != 15).Select(n => $"parts/se_{n:0000}/se_{n:0000}"),
            .. Directory
                .GetFiles(Path.Combine(BuiltContent.Root, "content/master/characters"))
                .Select(file => (int)JsonNode.Parse(File.ReadAllText(file))!["voice"]!)
                .SelectMany(set => Enumerable.Range(1, 5).Select(n => $"voice_{set:0000}_{n:00}"))
                .Select(name => $"parts/{name}/{name}"),
        ];

    [Fact]
    public void All_sounds_are_there_and_pleasant_to_an_ear()
    {
        Assert.Empty(content.Mistakes);
        Assert.All(Wanted, path =>
        {
            var sound = SoundFigures.Of(path, File.ReadAllBytes(content.Made(path + ".ogg")));
            var isMusic = path.Contains("bgm");
            Assert.InRange(sound.Length, isMusic ? 20 : 0.2, isMusic ? 120 : 16);
            Assert.InRange(sound.Peak, 0.05, 0.95);
            if (isMusic)
                Assert.InRange(sound.Loudness, -21, -17);
            else
                Assert.InRange(sound.Loudest, -27, -9);
            Assert.InRange(sound.Leap, 0, 0.3);
            // A loop's seam may be no rougher than the music itself; an effect begins and ends in silence.
            Assert.InRange(sound.Seam, 0, isMusic ? sound.Leap : 0.03);
        });
    }

    [Fact]
    public void A_score_sounds_as_it_is_written()
    {
        using var workshop = Play("sound test loop tempo=120 order=\"A A\"\nsection A\nchords Am\nsine 1:7 -");
        Assert.Empty(workshop.Build());
        var left = SoundClip.Unpack(workshop.Read("parts/test/test.ogg")).Where((_, i) => i % 2 == 0).ToArray();
        Assert.Equal(4 * Mixer.Rate, left.Length);
        var second = left.AsSpan(Mixer.Rate / 4, Mixer.Rate).ToArray();
        Assert.InRange(second.Zip(second.Skip(1)).Count(pair => pair is (< 0, >= 0)), 219, 221);
    }

    [Fact]
    public void Music_can_be_written_shorter_and_sounds_the_same()
    {
        using var workshop = Play(
            """
            sound short loop tempo=120 order="A B"
            part low sine
            part high sine volume=0.5
            section A
            chords F | C
            low+high - 3+5+7 -:6
            section B like=A
            high c5:8
            sound long loop tempo=120 order="A B"
            part low sine
            part high sine volume=0.5
            section A
            low  - a3+c4+f4 -:6 | - e4+g3+c4 -:6
            high - a3+c4+f4 -:6 | - e4+g3+c4 -:6
            section B
            low  - a3+c4+f4 -:6 | - e4+g3+c4 -:6
            high c5:8 | c5:8
            """
        );
        Assert.Empty(workshop.Build());
        Assert.Equal(workshop.Read("parts/long/long.ogg"), workshop.Read("parts/short/short.ogg"));
    }

    [Theory]
    [InlineData("chords C | Hm\nsine 1", 2, "\"Hm\" is no chord")]
    [InlineData("sine c4:3 | c4", 2, "the bar ends after 3 of 8 steps")]
    [InlineData("chords C\nsine c4 x9", 3, "\"x9\" is no note")]
    [InlineData("chords C\nsine c4:8 | c4:8", 3, "this takes 16 steps, and the chords only 8")]
    [InlineData("sine 3", 2, "there is no chord to this")]
    [InlineData("harp c4", 2, "no instrument \"harp\"; there are sine")]
    [InlineData("sine mu@c4", 2, "sine can't say \"mu\"")]
    [InlineData("sine c4\nkey C E\nsound other\nsine d4", 5, "\"d4\" isn't in the key C E")]
    [InlineData("part a sine loudness=2", 2, "\"loudness\" means nothing here")]
    public void A_mistake_in_a_score_is_told_with_its_line(string score, int line, string message)
    {
        using var workshop = Play("sound test\n" + score);
        Assert.Equal([$"content/sounds/test.score:{line}: {message}"], workshop.Build());
    }

    [Fact]
    public void A_rehearsal_tells_balance_tune_and_clashes()
    {
        using var workshop = Play(
            """
            sound test loop tempo=120 order="A A"
            part high sine
            part low sine volume=0.5
            part late sine
            section A
            chords C | C | C
            high c5 d5 e5 g5 c5:4 | c5 d5 e5 g5 c5:4 | g5:8
            low  g4:4 b4:4
            late -:5 c#5:3 | -:16
            """
        );
        var report = string.Join('\n', new Rehearsal(workshop.Root, "test").Report());
        Assert.Matches(@"high +-\d\.\d +c5 +g5 +A +50% +82% +xxxxx--- 2 of 3", report);
        Assert.Matches(@"low +-\d\.\d +g4 +b4", report);
        Assert.Contains("a semitone apart: A bar 1 step 5: high c5 and low b4", report);
        Assert.Contains("a semitone apart: A bar 1 step 6: high c5 and late c#5", report);
    }

    static Workshop Play(string score) =>
        new Workshop().Write("sounds/instruments", "sine held release=0.01").Write("sounds/test.score", score);

    public sealed class Content() : BuiltContent(new SoundMaker());
}
