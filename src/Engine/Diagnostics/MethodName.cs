namespace Engine;

/// <summary>Names methods in messages, such as "Title.Prepare".</summary>
static class MethodName
{
    /// <summary>
    /// The name of the method as it was written. The compiler moves iterators and lambdas into nested classes, with
    /// names such as "&lt;Prepare&gt;d__23".
    /// </summary>
    public static string Of(Type? type, string name)
    {
        while (type?.DeclaringType is { } outer)
            type = outer;
        return $"{type?.Name}.{name.TrimStart('<').Split('>')[0]}";
    }
}
