using System.IO.Compression;
using Engine;
using Xunit;

namespace Studio.Tests;

public sealed class PackageTests
{
    [Fact]
    public void The_manifest_names_each_package_by_its_bytes_and_what_it_needs()
    {
        using var shop = new Workshop()
            .Write("packages/greeting/hello.txt", "やあ")
            .Write("packages/voice/answer.txt", "はーい")
            .Write("packages/needs", "voice greeting\n");
        Assert.Empty(shop.Build());

        var folder = Directory.GetDirectories(Path.Combine(shop.Built, "packages")).Single() + "/Android/";
        var manifest = PackageManifest.Parse(File.ReadAllText(folder + "Android"));
        Assert.Equal(["greeting"], manifest.DependenciesOf("voice"));
        var bytes = File.ReadAllBytes(folder + "greeting");
        Assert.Equal(manifest.HashOf("greeting"), PackageHash.Of(bytes));
        using var package = new AssetPackage(new MemoryStream(bytes));
        Assert.Equal("やあ"u8.ToArray(), package.Read("hello.txt"));

        shop.Write("packages/greeting/hello.txt", "おーい");
        Assert.Empty(shop.Build());
        Assert.False(Directory.Exists(folder), "Players must see a new version.");
    }

    [Theory]
    [InlineData("../outside.txt")]
    [InlineData("/etc/outside")]
    [InlineData("a//b")]
    [InlineData("a/.hidden")]
    [InlineData("a\\b")]
    public void A_package_with_a_path_that_leads_elsewhere_is_refused(string name)
    {
        using var bytes = new MemoryStream();
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
            zip.CreateEntry(name).Open().Dispose();

        Assert.Throws<InvalidDataException>(() => new AssetPackage(new MemoryStream(bytes.ToArray())));
    }

    [Theory]
    [InlineData("a 00000000000000000000000000000000 b")]
    [InlineData("a 0000")]
    [InlineData("a")]
    [InlineData("../a 00000000000000000000000000000000")]
    [InlineData("a 00000000000000000000000000000000\na 00000000000000000000000000000000")]
    public void A_damaged_manifest_is_refused(string text) =>
        Assert.Throws<InvalidDataException>(() => PackageManifest.Parse(text));
}
