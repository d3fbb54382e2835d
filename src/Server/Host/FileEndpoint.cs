using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.FileProviders;

namespace Server.Host;

/// <summary>Packages, pictures and stories. The file providers refuse paths outside their folders.</summary>
sealed class FileEndpoint(GameServerOptions options, Func<Trouble?> trouble)
{
    readonly IFileProvider _packages = Open(options.PackageFolder);
    readonly IFileProvider _pictures = Open(options.PictureFolder);
    readonly IFileProvider _stories = Open(Path.Combine(options.MasterFolder, "stories"));

    public async Task SendPackage(HttpContext http)
    {
        var path = Value(http, "path");
        // The provider takes "NAME/" for the file NAME, which then can't be opened under that path.
        var file = path.EndsWith('/') ? new NotFoundFileInfo(path) : _packages.GetFileInfo(path);
        if (trouble()?.AppliesToDownload() == true && file.Exists)
            await SendHalf(http, file);
        else
            await Send(http, file, "application/octet-stream");
    }

    /// <summary>The client adds "/small" to the address of a face; ours are small enough as they are.</summary>
    public Task SendPicture(HttpContext http)
    {
        var name = Value(http, "name");
        if (name.EndsWith("/small"))
            name = name[..^"/small".Length];
        return Send(http, _pictures.GetFileInfo(name + ".png"), "image/png");
    }

    /// <summary>A story, as it is written now. Where it names the server, it gets this one's address.</summary>
    public async Task SendStory(HttpContext http)
    {
        var path = Value(http, "path");
        var file = _stories.GetFileInfo(path);
        if (!path.EndsWith(".txt") || !file.Exists)
        {
            await Miss(http);
            return;
        }
        using var reader = new StreamReader(file.CreateReadStream());
        var story = await reader.ReadToEndAsync(http.RequestAborted);
        http.Response.ContentType = "text/plain; charset=utf-8";
        await http.Response.WriteAsync(story.Replace("{server}", $"http://{http.Request.Host}"));
    }

    static Task Send(HttpContext http, IFileInfo file, string type)
    {
        if (!file.Exists || file.IsDirectory)
            return Miss(http);
        http.Response.ContentType = type;
        http.Response.ContentLength = file.Length;
        return http.Response.SendFileAsync(file);
    }

    static async Task SendHalf(HttpContext http, IFileInfo file)
    {
        http.Response.ContentLength = file.Length;
        await http.Response.SendFileAsync(file, 0, file.Length / 2);
        await http.Response.Body.FlushAsync();
        http.Abort();
    }

    static Task Miss(HttpContext http)
    {
        http.Response.StatusCode = StatusCodes.Status404NotFound;
        return Task.CompletedTask;
    }

    static string Value(HttpContext http, string key) => http.Request.RouteValues[key]?.ToString() ?? "";

    static IFileProvider Open(string folder) =>
        folder == "" ? new NullFileProvider() : new PhysicalFileProvider(Directory.CreateDirectory(folder).FullName);
}
