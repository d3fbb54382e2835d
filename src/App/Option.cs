namespace App;

/// <summary>One row of the table in <see cref="Options"/>.</summary>
/// <param name="Value">What the help calls the word that must follow; empty for a switch.</param>
/// <param name="Take">Keeps the value, or throws a <see cref="FormatException"/> that says what is wrong with it.</param>
sealed record Option(string Name, string Value, string Meaning, Action<Options, string> Take)
{
    public bool NeedsValue => Value.Length > 0;
}
