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

    const string PhraseMarks = "、。！？!?";

    /// <summary>Hiragana that begin a polite word.</summary>
    const string Prefixes = "おご";

    const string NeverLast = "‘“（〔［｛〈《「『【￥＄№([{¥$#";

    public static bool MayBreak(Rune before, Rune after)
    {
        if (IsSpace(after) || Contains(NeverFirst, after) || Contains(NeverLast, before))
            return false;
        return IsSpace(before) || before.Value == '-' || IsFree(before) || IsFree(after);
    }

    /// <summary>Where a word that is too long for a whole line may be broken after all: anywhere but in a number.</summary>
    public static bool MayTear(Rune before, Rune after) => !IsOfNumber(before) || !IsOfNumber(after);

    /// <summary>
    /// Whether words that belong together end here: at a blank or a mark, or where a new word begins behind an ending
    /// written in hiragana.
    /// </summary>
    public static bool EndsPhrase(Rune before, Rune after) =>
        IsSpace(before)
        || Contains(PhraseMarks, before)
        || IsHiragana(before) && !IsHiragana(after) && !Contains(Prefixes, before);

    public static bool IsSpace(Rune character) => character.Value is ' ' or '　';

    static bool IsHiragana(Rune character) => character.Value is >= 0x3041 and <= 0x309F;

    static bool IsOfNumber(Rune character) => character.Value is >= '0' and <= '9' or ',' or '.';

    /// <summary>Whether a character stands for itself, unlike the letters of a word.</summary>
    static bool IsFree(Rune character) => character.Value >= 0x2E80;

    static bool Contains(string characters, Rune character) =>
        character.IsBmp && characters.Contains((char)character.Value);
}
