using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.FileProviders;
using Server.Files;

namespace Server.Host;

/// <summary>Packages and pictures. The file providers let nobody out of their folders.</summary>
sealed class FileEndpoint(PackageFolder packages, GameServerOptions options)
{
    readonly IFileProvider _packages = Open(options.PackageFolder);
    readonly IFileProvider _pictures = Open(options.PictureFolder);

    public Task SendPackage(HttpContext http) =>
        Value(http, "version") == packages.Version && Value(http, "platform") == PackageFolder.Platform
            ? Send(http, _packages.GetFileInfo(Value(http, "name")), "application/octet-stream")
            : Miss(http);

    /// <summary>The client adds "/small" to the address of a face; ours are small enough as they are.</summary>
    public Task SendPicture(HttpContext http)
    {
        var name = Value(http, "name");
        if (name.EndsWith("/small"))
            name = name[..^"/small".Length];
        return Send(http, _pictures.GetFileInfo(name + ".png"), "image/png");
    }

    static Task Send(HttpContext http, IFileInfo file, string type)
    {
        if (!file.Exists || file.IsDirectory)
            return Miss(http);
        http.Response.ContentType = type;
        http.Response.ContentLength = file.Length;
        return http.Response.SendFileAsync(file);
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
