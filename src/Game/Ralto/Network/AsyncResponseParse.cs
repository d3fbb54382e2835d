namespace Tamrin.Ralto.Network;

/// <summary>A reply on its way through the parser; the routine that sent the request waits for it.</summary>
public sealed class AsyncResponseParse : Wait
{
    static readonly string[] Header = ["RESULT_CODE", "RESULT_TITLE", "RESULT_BODY", "RESULT_DIALOG"];

    readonly string _operation;
    readonly byte[] _response;
    readonly CryptKeys? _keys;
    volatile bool _isDone;

    /// <param name="keys">What the request was enciphered with, or none if it went in the plain form.</param>
    internal AsyncResponseParse(string operation, byte[] response, CryptKeys? keys) =>
        (_operation, _response, _keys) = (operation, response, keys);

    public override bool IsOver => _isDone;

    /// <summary>The reply's map once the wait is over, or none if the reply was unreadable.</summary>
    public DBResult? Result { get; private set; }

    /// <summary>The keys that the reply brings for the rest of the run, or none.</summary>
    public CryptKeys? NewKeys { get; private set; }

    /// <summary>Reads the reply, on the parser's thread.</summary>
    internal void Run()
    {
        try
        {
            var map = _keys is null ? JsonMap.Read(_response) : ReadEnciphered(_keys);
            if (_keys is not null && map.TryGetValue("START_CODE", out var startCode))
                NewKeys = ReadStartCode(startCode);
            Result = new DBResult(map);
        }
        catch (Exception error)
        {
            // Neither the reply nor the error's own message, which may quote it: replies carry tokens.
            var beginning = _keys is null ? "json parse error" : "api-result:";
            Log.Warning($"{beginning} {_operation}, {_response.Length} bytes, {error.GetType().Name}");
        }
        _isDone = true;
    }

    /// <summary>The header lies in the clear; the rest too, or enciphered under "p".</summary>
    Dictionary<string, object?> ReadEnciphered(CryptKeys keys)
    {
        var outer = MessagePackMap.Read(_response);
        if (
            !(
                outer["RESULT_CODE"] is long
                && outer["RESULT_TITLE"] is null or string
                && outer["RESULT_BODY"] is null or string
                && outer["RESULT_DIALOG"] is long
            )
        )
            throw new FormatException("the reply's header is incomplete");
        if (!outer.TryGetValue("p", out var payload))
            return outer;

        var secret = Convert.FromBase64String((string)payload!);
        var inner = MessagePackMap.Read(EncryptUtil.Decrypt(keys.ServerKey, keys.IV, secret));
        foreach (var key in Header)
            inner[key] = outer[key];
        return inner;
    }

    static CryptKeys ReadStartCode(object? startCode) =>
        startCode is string text && EncryptUtil.ConvertStartCodeToCryptKeys(text) is { } keys
            ? keys
            : throw new FormatException("the start code holds no keys");
}
