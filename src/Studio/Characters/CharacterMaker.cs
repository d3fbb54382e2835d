using SkiaSharp;
using Studio.Building;
using Studio.Pictures;

namespace Studio.Characters;

public sealed class CharacterMaker : IMaker
{
    const string Ending = ".character";
    public IEnumerable<Job> Plan(Shelf shelf) => [new Job("test", Test)];
    void Test(Bench bench)
    {
        var info = new SKImageInfo(2000, 1100);
        using var surface = SKSurface.Create(info);
        var c = surface.Canvas;
        c.Clear(Palette.Rgb(0xffe9d6));
        var i = 0;
        foreach (var id in new[] { 1027, 1001, 1020, 1002, 1005, 1010, 1025, 1017, 1019, 1029 })
        {
            var d = CharacterDesign.Read(bench, id);
            c.Save();
            c.Translate(200 + i % 5 * 400, 480 + i / 5 * 540);
            c.Scale(360);
            new CharacterPainter(c, d) { Expression = (Expression)0 }.Draw();
            c.Restore();
            i++;
        }
        using var data = surface.Snapshot().Encode(SKEncodedImageFormat.Png, 90);
        bench.Write("resources/test.png", data.ToArray());
    }
}
