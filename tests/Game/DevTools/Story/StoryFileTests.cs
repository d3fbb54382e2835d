using Xunit;

namespace Game.Tests;

public sealed class StoryFileTests : IDisposable
{
    const string Folder = "content/master/stories";

    const string Beginning =
        "---Setup|[load chara name=a src=Story/kururin_stand]|[load voice name=a part=hi src=Story/story_kururin_hello]"
        + "|---Main|[:begin]";

    /// <summary>Lines that are wrong, and a part of what is said of them.</summary>
    static readonly (string Line, string Complaint)[] Mistakes =
    [
        ("[chra a method=set]", "chra"),
        ("Hello[w", "bracket"),
        ("[if 1 == 1 then]", "then"),
        ("[if $a == 1 then goto begin]", "$a"),
        ("[echo $_APP.AGE]", "$_APP.AGE"),
        ("[goto end]", "end"),
        ("[link end text=x]", "end"),
        ("[call end]", "end"),
        ("[event rain]", "rain"),
        ("[chara b method=set pose=default]", "\"b\""),
        ("[chara a method=set pose=glad]", "glad"),
        ("[chara a method=set algin=left]", "algin"),
        ("[chara a method=set align=lft]", "lft"),
        ("[chara a method=move to=1,2]", "1,2"),
        ("[chara a method=jmp height=1]", "jmp"),
        ("[chara a method=jump]", "height"),
        ("[chara a method=slideOut dir=up]", "up"),
        ("[voice a method=play part=bye]", "bye"),
        ("[load bg name=c src=Story/nowhere]", "Story/nowhere"),
        ("[load se name=c src=Story/kururin_stand]", "Story/kururin_stand"),
        ("[load bg name=c src={server}/pictures/nowhere]", "nowhere"),
        ("---Main", "Main"),
    ];

    readonly TestGame _game = TestGame.Start(scene: "Story");

    public StoryFileTests() => _game.WaitFor("ButtonMenu");

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_stories_have_no_mistakes()
    {
        var folder = Folders.Above(Folder);
        var mistakes = Directory
            .GetFiles(folder, "*.txt", SearchOption.AllDirectories)
            .SelectMany(file =>
                StoryChecker.Check($"{Folder}/{Path.GetRelativePath(folder, file)}", File.ReadAllText(file))
            )
            .ToList();
        Assert.True(mistakes.Count == 0, string.Join('\n', mistakes));
    }

    [Fact]
    public void A_mistake_is_named_with_file_and_line() => Assert.All(Mistakes, wrong =>
        {
            var story = $"{Beginning}|{wrong.Line}".Replace('|', '\n');
            var mistake = Assert.Single(StoryChecker.Check("a.txt", story));
            Assert.StartsWith("a.txt:6: ", mistake);
            Assert.Contains(wrong.Complaint, mistake);
        });
}
