/*
 * Splits a script into its actions: a line that starts with "---" opens one under the name behind
 * it, and the lines up to the next heading become its ScriptLines.
 */
namespace Tamrin.Ralto.Tessel;

public abstract partial class ScriptEngineCore
{
    /// <summary>A named section of the script.</summary>
    protected sealed record ScriptAction(string Name, List<ScriptLine> Lines)
    {
        const string Heading = "---";
        const char Comment = '#';

        /// <summary>Reads a script. What stands before its first action is left out.</summary>
        public static Dictionary<string, ScriptAction> ReadAll(string scriptText)
        {
            var actions = new Dictionary<string, ScriptAction>();
            List<ScriptLine>? lines = null;
            // "\r\n" has to go first, or each would turn into two line ends.
            foreach (var line in scriptText.Replace("\r\n", "\n").Replace('\r', '\n').Split('\n'))
            {
                if (line.StartsWith(Heading, StringComparison.Ordinal))
                {
                    var name = line[Heading.Length..];
                    // The action holds this same list, so lines added later reach it.
                    if (!actions.TryAdd(name, new ScriptAction(name, lines = [])))
                        throw new ScriptEngineException("アクション名が重複しています。" + name);
                }
                else if (line.Length > 0 && line[0] != Comment)
                {
                    // A line of blanks alone isn't empty here and stays as a line without text.
                    lines?.Add(new ScriptLine(line.TrimEnd(' ', '\t')));
                }
            }
            return actions;
        }
    }
}
