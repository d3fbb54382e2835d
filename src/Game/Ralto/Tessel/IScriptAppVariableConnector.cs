namespace Tamrin.Ralto.Tessel;

/// <summary>Shows a game's own values to the scripts, which name them "$_APP." and a key.</summary>
public interface IScriptAppVariableConnector
{
    /// <summary>The present value, or none if there is no such variable.</summary>
    IScriptVariable? OnGetVariable(string key);

    /// <summary>Takes a new value; false if there is no such variable, or none that scripts may set.</summary>
    bool OnSetVariable(string key, IScriptVariable value);
}
