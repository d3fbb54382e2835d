namespace Lumo;

/// <summary>Sends any command with any values, and keeps each reply as a text beside the values that brought it.</summary>
public sealed class DevGameAPI : Component
{
    /// <summary>The server's controller, such as "Home".</summary>
    public string Class { get; set; } = "";

    /// <summary>Its operation, such as "index".</summary>
    public string Func { get; set; } = "";

    /// <summary>
    /// What is sent with it. The keys that identify the player are added by the queue, unless they stand here.
    /// </summary>
    public PostData[] PostArray { get; set; } = [];

    /// <summary>The replies, refusals included, the oldest first.</summary>
    public List<ResultData> ResultList { get; } = [];

    public Listeners Changed { get; } = new();

    /// <exception cref="ArgumentException">Two values have the same key; nothing is sent.</exception>
    public void OnAccess()
    {
        var post = new PostTable();
        foreach (var entry in PostArray)
            post.Add(entry.Key, entry.Value);
        var name = $"{Class}/{Func}";
        NetManager.Inst.LoadStart(Class, Func, post, reply => Keep(name, reply), NetManager.ConnectionOptions.CanRetry);
    }

    public void OnClear()
    {
        ResultList.Clear();
        Changed.Call();
    }

    void Keep(string name, DBResult reply)
    {
        ResultList.Add(new(name, [.. PostArray], LogUtil.PrintObject(reply, dump: true)!));
        Changed.Call();
    }

    public sealed record PostData(string Key, string Value);

    public sealed record ResultData(string Name, PostData[] PostArray, string Result);
}
