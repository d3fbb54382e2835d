using System.Text;

namespace Lumo;

/// <summary>Breaks a long text into lines, for a list whose rows all have the same number of them.</summary>
static class TextLines
{
    /// <summary>How many narrow letters fit into a line. Those beyond ASCII are twice as wide.</summary>
    const int Width = 56;

    public static IEnumerable<string> Of(string text)
    {
        foreach (var paragraph in text.TrimEnd('\n').Split('\n'))
        {
            var (line, width) = (new StringBuilder(), 0);
            foreach (var letter in paragraph.EnumerateRunes())
            {
                width += letter.IsAscii ? 1 : 2;
                if (width > Width)
                {
                    yield return line.ToString();
                    width = letter.IsAscii ? 1 : 2;
                    line.Clear();
                }
                line.Append(letter);
            }
            yield return line.ToString();
        }
    }
}
