namespace Engine;

/// <summary>The form that clips and controllers share: words in lines, of which some are indented.</summary>
static class MotionText
{
    /// <summary>
    /// Hands over the words of each line with its number; comments and empty lines are left out. A mistake is reported and
    /// costs only its line.
    /// </summary>
    public static void Read(string file, string text, Action<string[], bool, int> readLine)
    {
        foreach (var (index, line) in text.Split('\n').Index())
        {
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            if (words.Length == 0 || words[0][0] == '#')
                continue;
            try
            {
                readLine(words, char.IsWhiteSpace(line[0]), index + 1);
            }
            catch (FormatException exception)
            {
                Template.Report(new TemplateFault(file, index + 1, exception.Message));
            }
        }
    }
}
