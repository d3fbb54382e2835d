using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.WebUtilities;

namespace Server.Host;

/// <summary>Where commands arrive. Whatever a client posts, it gets a reply in the form in which it asked.</summary>
sealed class CommandEndpoint(CommandRunner runner, TrafficCipher cipher, WorldClock clock, Func<Trouble?> trouble)
{
    public const int LongestBody = 128 << 10;
    const int MaxFields = 256;

    public Task AnswerTitle(HttpContext http) => Answer(http, isTitle: true);

    public Task AnswerGame(HttpContext http) => Answer(http, isTitle: false);

    async Task Answer(HttpContext http, bool isTitle)
    {
        IWireForm form = http.Request.Headers["Accept-ViewType"] == "7" ? new EncipheredForm(cipher) : new PlainForm();
        byte[] reply;
        try
        {
            reply = await CarryOut(form.Read(await ReadFields(http.Request)), http, isTitle);
        }
        catch (CommandFailure refusal)
        {
            reply = ReplyWriter.Write(refusal, clock.Now);
        }
        catch (Exception end) when (end is ConnectionResetException or OperationCanceledException)
        {
            // The game has left, or the server ends, before the whole request has come.
            http.Abort();
            return;
        }
        catch (IOException error)
        {
            // A few broken requests, such as one with a part of an absurd size, come without a status.
            http.Response.StatusCode = (error as BadHttpRequestException)?.StatusCode
                ?? StatusCodes.Status400BadRequest;
            return;
        }
        var body = form.Write(reply);
        http.Response.ContentType = form.ContentType;
        http.Response.ContentLength = body.Length;
        await http.Response.Body.WriteAsync(body);
    }

    async Task<byte[]> CarryOut(Request request, HttpContext http, bool isTitle)
    {
        var applied = trouble()?.On(request);
        if (applied?.Refusal is { } refusal)
            throw refusal;
        var reply = await runner.Answer(request, isTitle, $"{http.Request.Scheme}://{http.Request.Host}/");
        if (applied is { LosesReply: true })
            http.Abort();
        return reply;
    }

    /// <summary>The billing side names its command in the address, a game in the form.</summary>
    static async Task<Dictionary<string, string>> ReadFields(HttpRequest request)
    {
        var reader = new FormPipeReader(request.BodyReader)
        {
            ValueCountLimit = MaxFields,
            ValueLengthLimit = LongestBody,
        };
        try
        {
            var fields = (await reader.ReadFormAsync()).ToDictionary(
                field => field.Key,
                field => field.Value.ToString()
            );
            foreach (var key in new[] { "c", "f" })
                if (request.Query.TryGetValue(key, out var value))
                    fields.TryAdd(key, value.ToString());
            return fields;
        }
        catch (InvalidDataException)
        {
            throw CommandFailure.InvalidAccess();
        }
    }
}
