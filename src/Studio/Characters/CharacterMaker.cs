using SkiaSharp;
using Studio.Building;
using Studio.Pictures;

namespace Studio.Characters;

/// <summary>
/// Makes of each character's file what the game loads for it: its figure, face sheet and settings in one package, its
/// four pictures in another, and the face that stands for a player whom it leads.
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
        context.Write($"{model}cha_{design.Body}_{design.Variant}_{design.Id}_eye.png", DrawFaces(design.Face));
        Sheet.Write(context, $"parts/character_{design.Id}_2d/piece_{design.Id}", Portraits.Of(design));
        context.Write($"pictures/characters/{design.Id}.png", DrawPlayer(design));
    }

    static byte[] DrawPlayer(CharacterDesign design)
    {
        using var bitmap = Portraits.OfPlayer(design).ToBitmap();
        return bitmap.ToPng();
    }

    static byte[] DrawFaces(FaceLook look)
    {
        using var bitmap = new SKBitmap(FaceWidth * FacesInRow, FaceHeight * 2);
        using var canvas = new SKCanvas(bitmap);
        foreach (var expression in Enum.GetValues<Expression>())
        {
            var (row, column) = Math.DivRem((int)expression, FacesInRow);
            canvas.ResetMatrix();
            canvas.Translate((column + 0.5f) * FaceWidth, (row + 0.5f) * FaceHeight);
            canvas.Scale(FaceWidth / 100f);
            new FacePainter(canvas, look).Draw(expression);
        }
        return bitmap.ToPng();
    }
}
