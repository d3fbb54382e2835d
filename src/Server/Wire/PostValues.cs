using System.Globalization;

namespace Server.Wire;

/// <summary>What a client posted with a command. Every value is outside input: the getters refuse what doesn't fit.</summary>
public sealed class PostValues(IReadOnlyDictionary<string, string> values)
{
    /// <summary>These two may come with every command.</summary>
    readonly HashSet<string> _known = ["MID", "CL_TOKEN"];

    public bool Has(string key) => values.ContainsKey(key);

    public string Text(string key, int longest = 64)
    {
        _known.Add(key);
        return values.TryGetValue(key, out var text) && text.Length <= longest ? text : throw Refuse(key);
    }

    public int Int(string key, int least, int most) => (int)Long(key, least, most);

    public long Long(string key, long least, long most) =>
        long.TryParse(Text(key), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
        && number >= least
        && number <= most
            ? number
            : throw Refuse(key);

    public bool Flag(string key) => Int(key, 0, 1) == 1;

    /// <summary>How the player has signed in: as a guest, or with the platform's account.</summary>
    public void CheckProvider()
    {
        if (Text("PROVIDER_ID") is not ("1" or "3"))
            throw Refuse("PROVIDER_ID");
    }

    /// <summary>A value that the command has not read was checked by nobody.</summary>
    public void RefuseUnread()
    {
        if (!values.Keys.All(_known.Contains))
            throw Refuse("不明な項目");
    }

    static CommandFailure Refuse(string key) => new(ResultCode.BadValue, $"送られた値が正しくありません\n({key})");
}
