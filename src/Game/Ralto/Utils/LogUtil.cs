using System.Collections;
using System.Diagnostics;
using System.Globalization;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text;

namespace Tamrin.Ralto.Utils;

/// <summary>Debugging output: written to the log, or returned if <c>dump</c> is set.</summary>
public static class LogUtil
{
    /// <summary>Objects nested deeper than this are only named.</summary>
    const int MaxDepth = 10;

    const BindingFlags AllFields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    static long _lastSnap;

    /// <summary>Where the call stands, and the time since the last such call.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public static string? AutoSnapLog(string? tag = null, bool dump = false)
    {
        var text = $"{DescribeCaller()}{tag} --------------- ";
        text +=
            _lastSnap == 0
                ? "0.00sec (start snap time.)"
                : $"{Time.Provider.GetElapsedTime(_lastSnap).TotalSeconds, 3:F2}sec";
        _lastSnap = Time.Provider.GetTimestamp();
        return Write(text, dump);
    }

    /// <summary>Everything that an object holds, a line a field.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public static string? PrintObject(object? target, string? tag = null, bool dump = false)
    {
        var text = new StringBuilder();
        Print(text, $"{DescribeCaller()}{tag ?? "LogUtil.PrintObject"} >>> ", target, 0);
        return Write(text.ToString(), dump);
    }

    static string? Write(string text, bool dump)
    {
        if (dump)
            return text;
        Log.Info(text);
        return null;
    }

    /// <summary>The method that called the public method of this class.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static string DescribeCaller()
    {
        var frame = new StackFrame(2, needFileInfo: true);
        var method = frame.GetMethod();
        return $"{method?.DeclaringType?.FullName}.{method?.Name} (line:{frame.GetFileLineNumber()}) : ";
    }

    /// <summary>An entry of a map takes one line: its place, its key and its value.</summary>
    static void Print(StringBuilder text, string name, object? target, int indent)
    {
        if (target is KeyValuePair<string, object?> entry)
        {
            Print(text, $"{name} {entry.Key}", entry.Value, indent);
            return;
        }
        text.Append(' ', 4 * indent).Append(name);
        switch (target)
        {
            case null:
                text.Append(" : null\n");
                break;
            case IConvertible or IFormattable:
                text.Append(" : ").Append(Convert.ToString(target, CultureInfo.InvariantCulture)).Append('\n');
                break;
            case IEnumerable list when indent < MaxDepth:
                text.Append("[]\n");
                var index = 0;
                foreach (var item in list)
                    Print(text, $"[{index++}]", item, indent + 1);
                break;
            case IEnumerable list:
                text.Append($"[{list.Cast<object>().Count()}] ...\n");
                break;
            case var _ when indent < MaxDepth:
                text.Append('\n');
                foreach (var field in target.GetType().GetFields(AllFields))
                    Print(text, NameOf(field), field.GetValue(target), indent + 1);
                break;
            default:
                text.Append(" ...\n");
                break;
        }
    }

    /// <summary>The field behind a property carries the property's name in angle brackets.</summary>
    static string NameOf(FieldInfo field) =>
        field.Name.StartsWith('<') ? field.Name[1..field.Name.IndexOf('>')] : field.Name;
}
