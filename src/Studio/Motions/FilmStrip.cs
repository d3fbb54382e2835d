using Engine;
using SkiaSharp;
using Studio.Building;
using Studio.Characters;
using Studio.Pictures;

namespace Studio.Motions;

/// <summary>Shows a motion as a row of pictures, played by the same animator that moves the model in the game.</summary>
static class FilmStrip
{
    const int Size = 150;
    const int InRow = 10;
    const int Pictures = 20;
    const float Gap = 0.1f;

    public static void Write(string root, string character, string motion, string file)
    {
        var made = Path.Combine(root, "build/content");
        var parts = Path.Combine(made, "parts");
        var context = new JobContext(new FileStore(Path.Combine(root, "content"), made), "film");
        var design = CharacterDesign.Read(context, CharacterDesign.PathOf(character));
        Runtime.Start(new FolderSource(Path.Combine(parts, $"character_animation_type_{design.Body}")));
        var own = new AssetLibrary(new FolderSource(Path.Combine(parts, $"character_{character}_3d")));
        var animator = own.Load<Model>($"Character{character}")!.Create().Get<Animator>()!;
        animator.Controller = Resources
            .Load<AnimatorController>("BaseCharacterAnimator")!
            .With(
                new Dictionary<string, AnimationClip>
                {
                    [MotionMaker.Special] = own.Load<AnimationClip>(MotionMaker.Special)!,
                }
            );
        var eyes = Find(animator, $"cha_{design.Body}_eye").Need<ModelMark>();
        animator.Play(motion);
        using var bitmap = new SKBitmap(Size * InRow, Size * Pictures / InRow);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.AntiqueWhite);
        for (var i = 0; i < Pictures; i++)
        {
            Runtime.Frame(i == 0 ? 0 : Gap);
            canvas.Save();
            canvas.Translate(Size * (i % InRow + 0.5f), Size * (i / InRow + 0.87f));
            canvas.Scale(Size / 1.7f);
            new CharacterPainter(canvas, design)
            {
                Motion = bone => Find(animator, bone).Place.ToWorld,
                Expression = (Expression)eyes.Expression,
            }.Draw();
            canvas.Restore();
        }
        File.WriteAllBytes(file, bitmap.ToPng());
    }

    static SceneObject Find(Animator animator, string bone) => animator.Object.Find(bone)!;
}
