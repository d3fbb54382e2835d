namespace Tamrin.Ralto.Tessel;

/// <summary>A value of a script, readable as any kind. Reading a text as a number fails if it is none.</summary>
public interface IScriptVariable
{
    VariableType VariableType { get; }

    int IntValue { get; }

    float FloatValue { get; }

    string StringValue { get; }
}
