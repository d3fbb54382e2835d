using System.Text;
using MessagePack;
using Xunit;

namespace Game.Tests;

public sealed class ReplyParserTests
{
    static readonly CryptKeys Keys = new(Key(1), Key(2), Key(3), "");

    const string Header = """ "RESULT_CODE":0,"RESULT_TITLE":null,"RESULT_BODY":null,"RESULT_DIALOG":0 """;

    [Fact]
    public void Reads_nested_maps_and_lists_in_both_forms()
    {
        const string body =
            """{"RESULT":{"名":"むにょ\nら","ROWS":[{"ID":-7},{"ID":9007199254740993}],"RATE":0.5,"YES":true}}""";
        foreach (var reply in new[] { Parse(Utf8(body), null), Parse(Encipher(body, Keys), Keys) })
        {
            var result = reply.Result!.GetNestResult("RESULT")!;
            Assert.Equal("むにょ\nら", result.GetValue("名", ""));
            Assert.Equal(0.5f, result.GetValue("RATE", 0f));
            Assert.True(result.GetValue("YES", false));
            var rows = result.GetListResult("ROWS")!;
            Assert.Equal(-7, rows.GetNestResult("0")!.GetValue("ID", 0));
            Assert.Equal(9007199254740993, rows.GetNestResult("1")!.GetValue("ID", 0L));
        }
    }

    [Theory]
    [InlineData("")]
    [InlineData("[]")]
    [InlineData("null")]
    [InlineData("<html>")]
    [InlineData("""{"RESULT_CODE":0,"RESULT":{"USER":""")]
    [InlineData("""{"RESULT_CODE":0} trailing""")]
    public void An_unreadable_JSON_reply_has_no_map_and_the_next_one_has(string text)
    {
        Background.LockStep = null;
        var parser = new ResponseParser();
        var bad = parser.ParseAsync("op", Utf8(text), null);
        var good = parser.ParseAsync("op", Utf8("{}"), null);
        // Its thread ends when it has read both.
        parser.Dispose();
        Assert.True(bad.IsOver);
        Assert.Null(bad.Result);
        Assert.NotNull(good.Result);
    }

    [Fact]
    public void An_enciphered_reply_is_unreadable_when_cut_off_or_under_another_key_or_without_its_header()
    {
        var whole = Encipher("""{"CL_TOKEN":"t"}""", Keys);
        Assert.Equal("t", Parse(whole, Keys).Result!.GetValue("CL_TOKEN", ""));
        Assert.Null(Parse(whole[..^20], Keys).Result);
        Assert.Null(Parse(whole, Keys with { ServerKey = Key(9) }).Result);
        Assert.Null(Parse(MessagePackSerializer.ConvertFromJson("""{"RESULT_CODE":0}"""), Keys).Result);
        Assert.Null(Parse(MessagePackSerializer.ConvertFromJson("[1]"), Keys).Result);
    }

    [Fact]
    public void The_header_in_the_clear_counts_and_may_be_all_there_is()
    {
        var wrapped = Parse(Encipher("""{"RESULT_CODE":5}""", Keys), Keys).Result!;
        Assert.Equal(0, wrapped.GetValue("RESULT_CODE", -1));
        var bare = MessagePackSerializer.ConvertFromJson($$"""{ {{Header}},"SERVER_TIME":"now"}""");
        Assert.Equal("now", Parse(bare, Keys).Result!.GetValue("SERVER_TIME", ""));
    }

    [Fact]
    public void A_start_code_brings_new_keys_in_the_enciphered_form_only()
    {
        var next = new CryptKeys(Key(4), Key(5), Key(6), Key(7));
        var body = $$"""{"START_CODE":{{System.Text.Json.JsonSerializer.Serialize(StartCode(next, 7))}}}""";
        Assert.Equal(next, Parse(Encipher(body, Keys), Keys).NewKeys);
        Assert.Null(Parse(Utf8(body), null).NewKeys);
        Assert.Null(Parse(Encipher("""{"START_CODE":"too short"}""", Keys), Keys).Result);
    }

    [Theory]
    [InlineData(7)]
    [InlineData(24)]
    [InlineData(96)]
    [InlineData(200)]
    public void A_start_code_unpacks_whatever_the_size_of_its_chunks(int size)
    {
        var keys = new CryptKeys(Key(4), Key(5), Key(6), Key(7));
        Assert.Equal(keys, EncryptUtil.ConvertStartCodeToCryptKeys(StartCode(keys, size)));
    }

    [Theory]
    [InlineData("")]
    [InlineData("!!!!!abc")]
    [InlineData("!!! !abcd")]
    [InlineData("!!!!!abcd")]
    [InlineData("~~~~~abcdefgh")]
    public void A_bad_start_code_is_refused(string code) => Assert.Null(EncryptUtil.ConvertStartCodeToCryptKeys(code));

    [Fact]
    public void The_backend_code_escapes_the_start_value() =>
        Assert.Equal(
            "backend%2B%2FAz09%3D%3D",
            EncryptUtil.GetBackendCode(new CryptKeys("+/Az09==", "", "", "backend"))
        );

    static AsyncResponseParse Parse(byte[] reply, CryptKeys? keys)
    {
        var job = new AsyncResponseParse("op", reply, keys);
        job.Run();
        return job;
    }

    static byte[] Encipher(string json, CryptKeys keys)
    {
        var secret = EncryptUtil.Encrypt(keys.ServerKey, keys.IV, MessagePackSerializer.ConvertFromJson(json));
        return MessagePackSerializer.ConvertFromJson($$"""{ {{Header}},"p":"{{Convert.ToBase64String(secret)}}"}""");
    }

    /// <summary>Packs keys the way the server does: lengths, chunk size, and the chunks from the last to the first.</summary>
    static string StartCode(CryptKeys keys, int size)
    {
        string[] pieces = [keys.IV, keys.ServerKey, keys.ClientKey, keys.BackendKey];
        var header = pieces.Select(piece => piece.Length).Append(size).Select(number => (char)(number + ' '));
        var chunks = string.Concat(pieces).Chunk(size).Reverse().Select(chunk => new string(chunk));
        return string.Concat(header) + string.Concat(chunks);
    }

    static string Key(byte seed) => Convert.ToBase64String([.. Enumerable.Repeat(seed, 16)]);

    static byte[] Utf8(string text) => Encoding.UTF8.GetBytes(text);
}
