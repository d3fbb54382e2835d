/*
 * Builds the JSON bytes of a reply, for a command that succeeded or for a refusal. Both start from
 * Header, so they share the result fields, a new token and the server's time; a success then adds
 * the call's envelope and its "RESULT". The private overloads turn the finished map into bytes,
 * going down through nested maps and lists by the type of each value. EncipheredForm looks up the
 * four RESULT fields by name and fails if one is missing.
 */
using System.Buffers;
using System.Collections;
using System.Security.Cryptography;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Server.Wire;

/// <summary>Writes whole replies, a command's or a refusal, as JSON objects.</summary>
static class ReplyWriter
{
    /// <summary>The client shows a refusal with a button that closes it.</summary>
    const int CloseDialog = 1;

    static readonly JsonWriterOptions Form = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static byte[] Write(Call call)
    {
        var reply = Header(ResultCode.Success, null, dialog: 0, call.Now);
        // An envelope value replaces a header field of the same key, and "RESULT" is set last, so
        // it replaces either.
        foreach (var (key, value) in call.Envelope)
            reply[key] = value;
        reply["RESULT"] = call.Reply;
        return Write(reply);
    }

    /// <summary>A refusal has no "RESULT": the client then keeps the values that it knows.</summary>
    public static byte[] Write(CommandFailure refusal, DateTime now) =>
        Write(Header(refusal.Code, refusal.Message, CloseDialog, now));

    /// <summary>
    /// The 16 random bytes give 32 lowercase hex digits.
    /// </summary>
    public static string NewLockToken() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));

    static Reply Header(ResultCode code, string? message, int dialog, DateTime now) =>
        new()
        {
            ["RESULT_CODE"] = code.Number,
            ["RESULT_TITLE"] = null,
            ["RESULT_BODY"] = message,
            ["RESULT_DIALOG"] = dialog,
            ["CL_TOKEN"] = NewLockToken(),
            ["SERVER_TIME"] = now.AsText(),
        };

    static byte[] Write(Reply reply)
    {
        // 4096 is only the starting size; the buffer grows for longer replies.
        var bytes = new ArrayBufferWriter<byte>(4096);
        // Disposing the writer flushes it, so the bytes may be read only after this statement.
        using (var writer = new Utf8JsonWriter(bytes, Form))
            Write(writer, reply);
        return bytes.WrittenSpan.ToArray();
    }

    static void Write(Utf8JsonWriter writer, object? value)
    {
        // The order matters: a string and a Reply are enumerable too. Below the list case, a text
        // would be taken for a list of characters, and a map for a list of pairs.
        switch (value)
        {
            case null:
                writer.WriteNullValue();
                break;
            case string text:
                writer.WriteStringValue(text);
                break;
            case int number:
                writer.WriteNumberValue(number);
                break;
            case long number:
                writer.WriteNumberValue(number);
                break;
            case bool flag:
                writer.WriteBooleanValue(flag);
                break;
            case float number:
                writer.WriteNumberValue(number);
                break;
            case double number:
                writer.WriteNumberValue(number);
                break;
            case Reply map:
                writer.WriteStartObject();
                foreach (var (key, entry) in map)
                {
                    writer.WritePropertyName(key);
                    Write(writer, entry);
                }
                writer.WriteEndObject();
                break;
            case IEnumerable list:
                writer.WriteStartArray();
                foreach (var item in list)
                    Write(writer, item);
                writer.WriteEndArray();
                break;
            // Other types, such as a DateTime, must be converted before they go into a reply, as
            // Header does with AsText. The exception leaves before any bytes are returned.
            default:
                throw new NotSupportedException($"A reply can't hold a {value.GetType().Name}.");
        }
    }
}
