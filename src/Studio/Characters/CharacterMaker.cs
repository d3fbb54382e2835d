using SkiaSharp;
using Studio.Building;
using Studio.Pictures;

namespace Studio.Characters;

/// <summary>
/// Makes of each character's file what the game loads for it: its figure, face sheet and settings in one package, its
/// pictures in another, and the face that stands for a player whom it leads.
/// </summary>
public sealed class CharacterMaker : IMaker
{
    const string Ending = ".character";
    const int FaceWidth = 256;
    const int FaceHeight = (int)(FaceWidth * FacePainter.Height / 100);
    const int FacesInRow = 4;

    public IEnumerable<Job> Plan(FileStore store) => store.SourcesOf(Ending).Select(path => new Job(path, Make));

    static void Make(JobContext context)
    {
        var design = CharacterDesign.Read(context, context.Source);
        var model = $"parts/character_{design.Id}_3d/";
        context.Write($"{model}Character{design.Id}.shape", design.Shape.ToString());
        context.Write($"{model}Settings.json", design.Settings);
        context.Write($"{model}cha_{design.Body}_{design.Variant}_{design.Id}_eye.png", DrawFaces(design));
        Sheet.Write(context, $"parts/character_{design.Id}_2d/piece_{design.Id}", Portraits.Of(design));
        context.Write($"pictures/characters/{design.Id}.png", DrawPlayer(design));
    }

    static byte[] DrawPlayer(CharacterDesign design)
    {
        using var bitmap = Portraits.OfPlayer(design).ToBitmap();
        return bitmap.ToPng();
    }

    static byte[] DrawFaces(CharacterDesign design)
    {
        using var sheet = new SKBitmap(FaceWidth * FacesInRow, FaceHeight * 2);
        using var canvas = new SKCanvas(sheet);
        foreach (var expression in Enum.GetValues<Expression>())
        {
            var (row, column) = Math.DivRem((int)expression, FacesInRow);
            using var face = DrawFace(design.Face, expression);
            if (TouchesEdge(face))
                throw design.Wrong($"has a face too large for its sheet: {expression}");
            canvas.DrawBitmap(face, column * FaceWidth, row * FaceHeight, SKSamplingOptions.Default);
        }
        return sheet.ToPng();
    }

    static SKBitmap DrawFace(FaceLook look, Expression expression) =>
        new Sprite("face", FaceWidth, FaceHeight, canvas =>
        {
            canvas.Translate(FaceWidth / 2f, FaceHeight / 2f);
            canvas.Scale(FaceWidth / 100f);
            new FacePainter(canvas, look).Draw(expression);
        }).ToBitmap();

    /// <summary>What reaches the edge would be cut on the model, and show at the rim of the next expression.</summary>
    static bool TouchesEdge(SKBitmap face) =>
        face
            .Pixels.Where((_, at) => at % FaceWidth is 0 or FaceWidth - 1 || at / FaceWidth is 0 or FaceHeight - 1)
            .Any(pixel => pixel.Alpha > 0);
}
