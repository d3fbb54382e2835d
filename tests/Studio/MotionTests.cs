using Engine;
using Studio.Characters;
using Studio.Motions;
using Xunit;

namespace Studio.Tests;

public sealed class MotionTests(MotionTests.Content content) : IClassFixture<MotionTests.Content>
{
    const string Standing = "action_01_loop";

    [Fact]
    public void Every_motion_finds_the_bones_of_every_character()
    {
        Assert.Empty(content.Mistakes);
        var faults = new List<string>();
        void Note(TemplateFault fault) => faults.Add(fault.Message);
        Template.FaultFound += Note;
        foreach (var package in Directory.GetDirectories(content.Made("parts"), "character_*_3d"))
            Model(Path.GetFileName(package)).CheckNames();
        Template.FaultFound -= Note;
        Assert.Empty(faults);
    }

    [Theory]
    [InlineData("action_01_start", Standing)]
    [InlineData("action_02_start", "action_02_loop")]
    [InlineData("action_03_start", "action_03_loop")]
    [InlineData("action_04_start", "action_02_loop")]
    [InlineData("action_06_start", "action_06_loop")]
    [InlineData("action_06_end", Standing)]
    [InlineData("action_07_start", "action_07_loop")]
    [InlineData("action_07_end", Standing)]
    [InlineData("action_08_start", "action_08_loop")]
    [InlineData("action_08_end", Standing)]
    [InlineData("action_09_start", "action_09_loop")]
    [InlineData("action_09_end", Standing)]
    [InlineData("action_10", Standing)]
    [InlineData("action_11", Standing)]
    [InlineData("action_12", Standing)]
    [InlineData("action_13", Standing)]
    [InlineData("action_14", Standing)]
    [InlineData("action_15", Standing)]
    [InlineData("action_16", Standing)]
    [InlineData("action_17", Standing)]
    [InlineData("action_18", Standing)]
    [InlineData("action_19_start", "action_19_loop", "action_19_end", Standing)]
    [InlineData("action_skill", Standing)]
    public void Motions_lead_on_by_themselves(string motion, params string[] next)
    {
        var animator = Model("character_1027_3d");
        var seen = new List<string>();
        animator.Play(motion);
        animator.StateEntered += state => seen.Add(state.Name);
        for (var i = 0; i < 60 * 8; i++)
            Runtime.Frame(1 / 60f);
        Assert.Equal([motion, .. next], seen);
    }

    [Fact]
    public void Triggers_lead_from_standing_to_sleep_and_back()
    {
        var animator = Model("character_1010_3d");
        foreach (
            var (trigger, state) in new[]
            {
                ("01_loop_to_04_start", "action_02_loop"),
                ("02_loop_to_03_start", "action_03_loop"),
                ("03_loop_to_02_start", "action_02_loop"),
                ("02_loop_to_01_start", Standing),
                ("AnyState_to_skill", "action_skill"),
            }
        )
        {
            animator.SetTrigger(trigger);
            var coming = new WaitForAnimation(animator, state);
            for (var i = 0; i < 60 * 3 && !coming.IsOver; i++)
                Runtime.Frame(1 / 60f);
            Assert.Equal(state, animator.CurrentState().Name);
        }
    }

    [Fact]
    public void Every_character_changes_its_face_in_its_own_motion() =>
        Assert.All(Directory.GetDirectories(content.Made("parts"), "character_*_3d"), package =>
        {
            var animator = Model(Path.GetFileName(package));
            var eyes = animator.Object.GetAll<ModelMark>().Single(mark => mark.Object.Name.EndsWith("_eye"));
            var faces = new HashSet<int>();
            animator.Play(MotionMaker.Special);
            while (animator.CurrentState().Name == MotionMaker.Special)
            {
                faces.Add(eyes.Expression);
                Runtime.Frame(1 / 60f);
            }
            Assert.True(faces.Count > 1);
        });

    /// <summary>A built character with its animator.</summary>
    Animator Model(string package)
    {
        var source = new FolderSource(content.Made("parts/" + package));
        var eyes = source.Files.Single(file => file.EndsWith("_eye.png"));
        Runtime.Start(new FolderSource(content.Made($"parts/character_animation_type_{eyes["cha_".Length]}")));
        var own = new AssetLibrary(source);
        var name = Path.GetFileNameWithoutExtension(source.Files.Single(file => file.EndsWith(".shape")));
        var animator = own.Load<Model>(name)!.Create().Get<Animator>()!;
        animator.Controller = Resources
            .Load<AnimatorController>("BaseCharacterAnimator")!
            .With(
                new Dictionary<string, AnimationClip>
                {
                    [MotionMaker.Special] = own.Load<AnimationClip>(MotionMaker.Special)!,
                }
            );
        return animator;
    }

    public sealed class Content() : BuiltContent(new CharacterMaker(), new MotionMaker());
}
