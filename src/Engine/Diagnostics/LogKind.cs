namespace Engine;

public enum LogKind
{
    Error,
    Assertion,
    Warning,
    Log,
    Exception,
}
