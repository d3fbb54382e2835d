using System.Text;
using Tamrin.Ralto.AssetBundles;
using Xunit;

namespace Game.Tests;

public sealed class AssetBundleTests : FrameTest, IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("munyora-").FullName;
    readonly FakeServer _server = new();
    readonly Dictionary<string, byte[]> _files = [];
    readonly List<PackageEntry> _list = [];
    readonly AssetBundleManager _manager;

    public AssetBundleTests()
    {
        Folders.Open("munyora", _folder);
        _manager = new SceneObject("AssetBundleManager").Add<AssetBundleManager>();
        _manager.SetSourceAssetBundleURL(_server.Address + "7/");
        _server.Answer = Send;
    }

    string Cache => Path.Combine(Folders.Cache, "ab");

    public void Dispose()
    {
        _manager.Object.Destroy();
        FinishBackgroundWork();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void A_package_comes_once_with_all_that_it_needs_and_then_from_this_device()
    {
        Publish("skeleton", "bones");
        Publish("model", "text", "skeleton");
        Initialize();
        Assert.Equal(["text", "text"], [Load("model"), Load("model")]);
        Assert.Equal(["/7/Android/Android ", "/7/Android/model ", "/7/Android/skeleton "], _server.Requests.Order());
        Assert.Equal("bones", _manager.GetLoadedAssetBundle("skeleton", out _)!.Load<string>("asset"));

        Initialize();
        Assert.Null(_manager.GetLoadedAssetBundle("model", out _));
        Assert.Equal("text", Load("model"));
        Assert.Equal(4, _server.Requests.Count);
    }

    [Fact]
    public void A_damaged_file_on_this_device_is_replaced()
    {
        var hash = Publish("model", "text");
        Initialize();
        Load("model");
        File.WriteAllText(Path.Combine(Cache, hash), "damaged");
        Initialize();
        Assert.Equal("text", Load("model"));
        Assert.Equal(hash, PackageHash.Of(File.ReadAllBytes(Path.Combine(Cache, hash))));
    }

    /// <summary>Windows refuses to replace a file that is open, as the first package's is.</summary>
    [Fact]
    public void Two_packages_with_the_same_content_share_the_file_of_the_first()
    {
        var hash = Publish("model", "text");
        var file = Path.Combine(Cache, hash);
        Initialize();
        _server.Answer = path =>
        {
            // Meanwhile the other one has come.
            Directory.CreateDirectory(Cache);
            File.WriteAllBytes(file, FileAt(path));
            File.SetLastWriteTimeUtc(file, DateTime.UnixEpoch);
            return Send(path);
        };
        Assert.Equal("text", Load("model"));
        Assert.Equal(DateTime.UnixEpoch, File.GetLastWriteTimeUtc(file));
        Assert.Equal([file], Directory.GetFiles(Cache));
    }

    [Fact]
    public void A_package_that_comes_wrong_fails_and_can_be_asked_for_again()
    {
        ExpectError("not what the manifest lists");
        ExpectError("there is no package unknown");
        ExpectError("LoadAssetAsync failed");
        Publish("model", "text");
        Publish("user", "needs it", "model");
        var right = _files["model"];
        Initialize();
        _files["model"] = [1, 2, 3];
        Assert.Null(Load("model"));
        Assert.True(Preload("user").IsError());
        Assert.Equal("needs it", Load("user"));
        Assert.Single(Directory.GetFiles(Cache));

        _files["model"] = right;
        Assert.False(Preload("user").IsError());
        Assert.Equal("text", Load("model"));
        Assert.Null(Load("unknown"));
        Assert.True(Preload("unknown").IsError());
    }

    [Fact]
    public void A_transfer_that_brings_nothing_has_failed_and_a_slow_one_has_not()
    {
        ExpectError("package model");
        Publish("model", "text");
        Initialize();
        _server.Answer = SendSlowly(Download.IdleTimeout * 0.9);
        Assert.Equal("text", Load("model"));
        _manager.DeleteAllAssetBundleFiles();
        _server.Answer = Send;
        Initialize();
        _server.Answer = SendSlowly(Download.IdleTimeout * 1.1);
        Assert.True(Preload("model").IsError());
    }

    [Theory]
    [InlineData("../../outside 0123456789abcdef0123456789abcdef")]
    [InlineData("model ../../0123456789abcdef0123456789")]
    [InlineData("model 0123456789abcdef0123456789abcdef missing")]
    [InlineData("<html>")]
    public void A_list_with_names_that_could_do_harm_is_refused(string list)
    {
        ExpectError("the list of packages");
        _server.Answer = FakeServer.Replying(list);
        var load = _manager.Initialize();
        FramesUntil(() => load.IsOver);
        Assert.Null(load.GetAsset<PackageManifest>());
        Assert.False(_manager.IsInitialized);
    }

    [Fact]
    public void A_new_list_ends_what_is_under_way_and_clears_what_it_no_longer_names()
    {
        ExpectError("failed: next/asset");
        var kept = Publish("kept", "1");
        Publish("old", "2");
        Initialize();
        Load("kept");
        Load("old");
        File.WriteAllText(Path.Combine(Cache, "tmp_7"), "half");
        Publish("next", "3");
        Initialize();
        _server.Answer = SendSlowly(Download.IdleTimeout * 0.9);
        var abandoned = _manager.LoadAssetAsync<string>("next", "asset");
        Frame();

        _server.Answer = Send;
        _list.RemoveAll(package => package.Name != "kept");
        _manager.DeleteUnusedAssetBundleFiles(Initialize());
        Assert.Equal([kept], Directory.GetFiles(Cache).Select(Path.GetFileName));
        FramesUntil(() => abandoned.IsOver);
        Assert.Null(abandoned.GetAsset<string>());
    }

    [Fact]
    public void A_full_device_is_reported_once_and_then_tried_again()
    {
        ExpectError("can't be kept");
        var dialogs = new List<Action>();
        _manager.OpenStorageDialog = dialogs.Add;
        Publish("model", "text");
        Initialize();
        File.WriteAllText(Cache, "stands in the way of the folder");
        var load = _manager.LoadAssetAsync<string>("model", "asset");
        FramesUntil(() => dialogs.Count > 0);
        Frames(5);
        File.Delete(Cache);
        Assert.Single(dialogs);
        Assert.False(load.IsOver);
        dialogs[0]();
        FramesUntil(() => load.IsOver);
        Assert.Equal("text", load.GetAsset<string>());
        Assert.Single(dialogs);
    }

    [Fact]
    public void The_preferred_variant_answers_to_the_common_name()
    {
        ExpectError("no matching active variant");
        Publish("sky.sd", "coarse");
        Publish("sky.hd", "fine");
        Publish("sky.blue", "another");
        Initialize();
        Assert.Equal("coarse", Load("sky"));
        _manager.ActiveVariants.Add("hd");
        Assert.Equal(["fine", "another"], [Load("sky"), Load("sky.blue")]);
    }

    /// <summary>Puts a package with one text into the server's next list.</summary>
    string Publish(string name, string text, params string[] needed)
    {
        _files[name] = PackageWriter.Write([new("asset.txt", Encoding.UTF8.GetBytes(text))]);
        _list.Add(new PackageEntry(name, PackageHash.Of(_files[name]), needed));
        return _list[^1].Hash;
    }

    PackageManifest Initialize()
    {
        _files["Android"] = Encoding.UTF8.GetBytes(new PackageManifest(_list).ToString());
        var load = _manager.Initialize();
        FramesUntil(() => load.IsOver);
        return load.GetAsset<PackageManifest>()!;
    }

    string? Load(string package)
    {
        var load = _manager.LoadAssetAsync<string>(package, "asset");
        FramesUntil(() => load.IsOver);
        return load.GetAsset<string>();
    }

    AssetBundlePreloadOperation Preload(string package)
    {
        var load = _manager.PreloadAssetBundle(package);
        FramesUntil(() => load.IsOver);
        return load;
    }

    FakeReply Send(string path) => new(FileAt(path));

    Func<string, FakeReply> SendSlowly(TimeSpan pause) => path => new FakeReply(FileAt(path)) { Pause = pause };

    byte[] FileAt(string path) => _files[Path.GetFileName(path)];
}
