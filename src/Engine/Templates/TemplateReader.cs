using System.Text;

namespace Engine;

/// <summary>
/// Reads the text of a template. Two blanks of indent are one level; a line is an object ("Name &lt; Base/Template
/// key=value") or, behind "+", a component of the object above it ("+ Label text="はい" size=36").
/// </summary>
sealed class TemplateReader(string file, string text)
{
    readonly List<TemplateNode> _roots = [];
    readonly Stack<TemplateNode> _open = [];

    public List<TemplateNode> Read()
    {
        var number = 0;
        foreach (var line in text.Split('\n'))
        {
            number++;
            var content = line.Trim();
            if (content.Length > 0 && content[0] != '#')
                ReadLine(content, IndentOf(line, number), number);
        }
        return _roots;
    }

    int IndentOf(string line, int number)
    {
        var blanks = line.Length - line.TrimStart(' ').Length;
        if (line[blanks] == '\t')
            throw new TemplateFault(file, number, "a level is two blanks, not a tab");
        return blanks % 2 == 0 ? blanks / 2 : throw new TemplateFault(file, number, "the indent is half a level off");
    }

    void ReadLine(string content, int level, int number)
    {
        if (level > _open.Count)
            throw new TemplateFault(file, number, "the line is indented too far");
        while (_open.Count > level)
            _open.Pop();
        var words = Words(content, number);
        if (words[0] == "+")
            ReadComponent(words, number);
        else
            ReadObject(words, number);
    }

    void ReadComponent(List<string> words, int number)
    {
        if (words.Count < 2 || !_open.TryPeek(out var owner))
            throw new TemplateFault(file, number, "a component needs a name and an object above it");
        owner.Components.Add(new TemplateComponent(words[1], number, Settings(words.Skip(2), number)));
    }

    void ReadObject(List<string> words, int number)
    {
        var node = new TemplateNode(words[0], number);
        var rest = words.Skip(1);
        if (words.Count > 2 && words[1] == "<")
        {
            node.Base = words[2];
            rest = words.Skip(3);
        }
        node.Settings.AddRange(Settings(rest, number));
        (_open.TryPeek(out var parent) ? parent.Children : _roots).Add(node);
        _open.Push(node);
    }

    static List<TemplateSetting> Settings(IEnumerable<string> words, int number)
    {
        var settings = new List<TemplateSetting>();
        foreach (var word in words)
        {
            var equals = word.IndexOf('=');
            settings.Add(
                equals < 0
                    ? new TemplateSetting(word, "", number)
                    : new TemplateSetting(word[..equals], word[(equals + 1)..], number)
            );
        }
        return settings;
    }

    /// <summary>Splits at blanks outside quotes; the quotes fall away, and \n in them is a line break.</summary>
    List<string> Words(string content, int number)
    {
        var words = new List<string>();
        var word = new StringBuilder();
        var (quoted, any) = (false, false);
        for (var i = 0; i < content.Length; i++)
        {
            var c = content[i];
            if (c == '"')
                (quoted, any) = (!quoted, true);
            else if (quoted && c == '\\' && i + 1 < content.Length)
                word.Append(content[++i] is 'n' ? '\n' : content[i]);
            else if (c == ' ' && !quoted)
                Finish();
            else
                (any, _) = (true, word.Append(c));
        }
        if (quoted)
            throw new TemplateFault(file, number, "a quote isn't closed");
        Finish();
        return words;

        void Finish()
        {
            if (any)
                words.Add(word.ToString());
            word.Clear();
            any = false;
        }
    }
}
