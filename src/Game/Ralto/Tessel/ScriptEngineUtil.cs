using System.Text;

namespace Tamrin.Ralto.Tessel;

/// <summary>Keeps operators inside quotes from being taken for operators.</summary>
public static class ScriptEngineUtil
{
    /// <summary>Stands for a doubled quote character, which means the character itself, while quotes are looked for.</summary>
    const char DoubledQuote = '\b';

    /// <summary>
    /// Replaces texts inside quotes only, and takes the quotes away if wanted. Two quote characters in a row become one;
    /// a quote that never closes protects nothing.
    /// </summary>
    public static string EscapeSpecialString(
        string line,
        char quote,
        ReadOnlySpan<string> from,
        ReadOnlySpan<string> to,
        bool removeQuotes
    )
    {
        if (!line.Contains(quote))
            return line;

        line = line.Replace($"{quote}{quote}", $"{DoubledQuote}");
        var result = new StringBuilder();
        var start = 0;
        while (line.IndexOf(quote, start) is >= 0 and var open && line.IndexOf(quote, open + 1) is >= 0 and var close)
        {
            var section = removeQuotes ? line[(open + 1)..close] : line[open..(close + 1)];
            result.Append(line, start, open - start).Append(UnEscapeSpecialString(section, from, to));
            start = close + 1;
        }
        return result.Append(line, start, line.Length - start).Replace(DoubledQuote, quote).ToString();
    }

    /// <summary>Replaces each text by its counterpart everywhere, one after the other.</summary>
    public static string UnEscapeSpecialString(string value, ReadOnlySpan<string> from, ReadOnlySpan<string> to)
    {
        for (var i = 0; i < from.Length; i++)
            value = value.Replace(from[i], to[i]);
        return value;
    }
}
