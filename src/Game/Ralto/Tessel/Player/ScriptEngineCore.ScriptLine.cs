using System.Text;

namespace Tamrin.Ralto.Tessel;

public abstract partial class ScriptEngineCore
{
    /// <summary>
    /// A line of text with the commands that stand in it. Each command belongs to the place in the text where its
    /// bracket was, and runs before the letter that follows is shown.
    /// </summary>
    protected sealed class ScriptLine
    {
        /// <summary>Quoted words keep together, with tabs for their spaces, until <see cref="Text2Name"/>.</summary>
        static readonly string[] REPLACE_FROM = [" "];
        static readonly string[] REPLACE_TO = ["\t"];

        readonly string _rawText;
        readonly Dictionary<int, List<string>> _rawCmdsDict = [];
        Dictionary<int, List<string>> _cmdsDict = [];

        /// <summary>The index of the next command at <see cref="TextPos"/>.</summary>
        int _cmdPos;

        public ScriptLine(string line)
        {
            line = line.Replace(@"\n", "\n");
            var text = new StringBuilder();
            var start = 0;
            while (line.IndexOf('[', start) is >= 0 and var open && line.IndexOf(']', open) is >= 0 and var close)
            {
                text.Append(line, start, open - start);
                Keep(line[(open + 1)..close], text.Length);
                start = close + 1;
            }
            _rawText = text.Append(line, start, line.Length - start).ToString();
            Reset();
        }

        /// <summary>The name by which a jump finds the line.</summary>
        public string? Label { get; private set; }

        public string Text { get; private set; } = "";

        /// <summary>How much of the text has been played.</summary>
        public int TextPos { get; private set; }

        public string PlayedText => Text[..TextPos];

        public bool IsOver => TextPos == Text.Length;

        public bool HasCommand => _cmdsDict.TryGetValue(TextPos, out var commands) && _cmdPos < commands.Count;

        /// <summary>Makes the line as it was written, to be played from its beginning.</summary>
        public void Reset()
        {
            (Text, _cmdsDict) = (_rawText, _rawCmdsDict);
            MoveTo(0);
        }

        public string TakeCommand() => _cmdsDict[TextPos][_cmdPos++];

        /// <summary>Goes on by one letter.</summary>
        public void PassLetter() => MoveTo(TextPos + (char.IsSurrogatePair(Text, TextPos) ? 2 : 1));

        /// <summary>Goes on behind a tag, if one stands here.</summary>
        public bool PassTag()
        {
            if (RichText.TagLength(Text, TextPos) is not (> 0 and var length))
                return false;
            MoveTo(TextPos + length);
            return true;
        }

        /// <summary>Puts in a text that is played next. It is gone when the line is played again.</summary>
        public void InsertText(string text)
        {
            Text = Text.Insert(TextPos, text);
            _cmdsDict = _cmdsDict.ToDictionary(
                pair => pair.Key > TextPos ? pair.Key + text.Length : pair.Key,
                pair => pair.Value
            );
        }

        void MoveTo(int position) => (TextPos, _cmdPos) = (position, 0);

        void Keep(string segment, int position)
        {
            if (segment.StartsWith(':'))
            {
                Label = segment[1..];
            }
            else if (segment.Length > 0)
            {
                if (!_rawCmdsDict.TryGetValue(position, out var commands))
                    _rawCmdsDict[position] = commands = [];
                commands.Add(
                    ScriptEngineUtil.EscapeSpecialString(segment, '"', REPLACE_FROM, REPLACE_TO, removeQuotes: true)
                );
            }
        }
    }
}
