namespace Engine;

public enum LogKind
{
    Error,
    Warning,
    Log,
    Exception,
}
