using System.Globalization;
using Server.Commands;

namespace Server.Wire;

/// <summary>What a client posted with a command. Every value is outside input: the getters refuse what doesn't fit.</summary>
public sealed class PostValues(IReadOnlyDictionary<string, string> values)
{
    public IReadOnlyDictionary<string, string> All { get; } = values;

    public bool Has(string key) => All.ContainsKey(key);

    public string Text(string key, int longest = 64) =>
        All.TryGetValue(key, out var text) && text.Length <= longest ? text : throw Refuse(key);

    public int Int(string key, int least, int most) => (int)Long(key, least, most);

    public long Long(string key, long least, long most) =>
        long.TryParse(Text(key), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
        && number >= least
        && number <= most
            ? number
            : throw Refuse(key);

    public bool Flag(string key) => Int(key, 0, 1) == 1;

    static CommandFailure Refuse(string key) => new(ResultCode.BadValue, $"送られた値が正しくありません\n({key})");
}
