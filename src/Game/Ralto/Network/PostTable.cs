using System.Globalization;

namespace Tamrin.Ralto.Network;

/// <summary>The parameters of a command, in the order in which they are sent.</summary>
public sealed class PostTable : Dictionary<string, object?>
{
    /// <summary>The values as texts. Those that are null are not sent.</summary>
    internal IEnumerable<KeyValuePair<string, string>> Texts =>
        from entry in this
        where entry.Value is not null
        select KeyValuePair.Create(entry.Key, Convert.ToString(entry.Value, CultureInfo.InvariantCulture));
}
