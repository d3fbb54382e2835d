using System.Text;

namespace Engine;

/// <summary>
/// Where a line may end. Between Japanese characters it may anywhere, except before marks that belong to what precedes
/// them and behind those that belong to what follows; Latin words and numbers stay whole.
/// </summary>
static class LineBreaks
{
    const string NeverFirst =
        "、。，．・：；？！゛゜ヽヾゝゞ々ー〜～…‥―’”）〕］｝〉》」』】°％‰′″℃♪"
        + "ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ"
        + ",.:;?!%)]}";

    const string NeverLast = "‘“（〔［｛〈《「『【￥＄№([{¥$#";

    public static bool MayBreak(Rune before, Rune after)
    {
        if (IsSpace(after) || Contains(NeverFirst, after) || Contains(NeverLast, before))
            return false;
        return IsSpace(before) || before.Value == '-' || IsFree(before) || IsFree(after);
    }

    /// <summary>Where a word that is too long for a whole line may be broken after all: anywhere but in a number.</summary>
    public static bool MayTear(Rune before, Rune after) => !IsOfNumber(before) || !IsOfNumber(after);

    public static bool IsSpace(Rune character) => character.Value is ' ' or '　';

    static bool IsOfNumber(Rune character) => character.Value is >= '0' and <= '9' or ',' or '.';

    /// <summary>Whether a character stands for itself, unlike the letters of a word.</summary>
    static bool IsFree(Rune character) => character.Value >= 0x2E80;

    static bool Contains(string characters, Rune character) =>
        character.IsBmp && characters.Contains((char)character.Value);
}
