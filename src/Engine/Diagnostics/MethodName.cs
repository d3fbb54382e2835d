namespace Engine;

/// <summary>Names methods in messages, such as "Title.Prepare".</summary>
static class MethodName
{
    /// <summary>
    /// The compiler puts the steps of a routine and what stands behind an arrow into classes of its own, within that of
    /// the method, and gives them names such as "&lt;Prepare&gt;d__23".
    /// </summary>
    public static string Of(Type? type, string name)
    {
        while (type?.DeclaringType is { } outer)
            type = outer;
        return $"{type?.Name}.{name.TrimStart('<').Split('>')[0]}";
    }
}
