using System.Buffers.Binary;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;

namespace Server.Master;

/// <summary>
/// The tables of content/master. Each feature adds its own in a part of this class, as a public property that reads and
/// checks its file when it is first asked for. So one table can be checked against another in any order.
/// </summary>
public sealed partial class MasterData
{
    readonly string _folder;

    MasterData(string folder)
    {
<<<<<<< HEAD
        Version = VersionOf(folder);
        _scripts = Directory
            .EnumerateFiles(Path.Combine(folder, "scripts"), "*.txt")
            .ToDictionary(file => Path.GetFileNameWithoutExtension(file), File.ReadAllText);
        Levels = ReadLevels(folder);
        Behaviour = ReadBehaviour(folder);
        Items = ReadById<Item>(folder, "items.json", item => item.Id);
        Sweets = ReadById<Sweet>(folder, "sweets.json", sweet => sweet.Id);
        Furniture = ReadById<Furniture>(folder, "furniture.json", piece => piece.Id);
        Skills = ReadSkills(folder);
        Characters = ReadCharacters(folder);
        NewAccount = ReadNewAccount(folder);
        Friends = ReadFriends(folder);
        Shop = ReadShop(folder);
        Home = ReadHome(folder);
        Missions = ReadMissions(folder);
        Bingo = ReadWithRewards<Bingo>(folder, "bingo.json").Content;
        Ranking = new MasterFile<Ranking>(folder, "ranking.json").Content;
        Tips = new MasterFile<Tip[]>(folder, "tips.json").Content;
        PreparedPlayers = Directory
            .EnumerateFiles(Path.Combine(folder, "players"), "*.json")
            .ToDictionary(
                file => Path.GetFileNameWithoutExtension(file),
                file => ReadWithRewards<PreparedPlayer>(folder, Path.GetRelativePath(folder, file)).Content
            );
=======
        _folder = folder;
        Version = HashOfAllFiles();
>>>>>>> wave
    }

    /// <summary>Changes with every change of the tables; a client that brings another one has old tables.</summary>
    public int Version { get; }

<<<<<<< HEAD
    public Levels Levels { get; }

    public Behaviour Behaviour { get; }

    public IReadOnlyDictionary<int, Item> Items { get; }

    public IReadOnlyDictionary<int, Sweet> Sweets { get; }

    public IReadOnlyDictionary<int, Furniture> Furniture { get; }

    public IReadOnlyDictionary<int, ActiveSkill> Skills { get; }

    public IReadOnlyDictionary<int, Character> Characters { get; }

    public NewAccount NewAccount { get; }

    public IReadOnlyDictionary<int, Friend> Friends { get; }

    public Shop Shop { get; }

    public Home Home { get; }

    public Missions Missions { get; }

    public Bingo Bingo { get; }

    public Ranking Ranking { get; }

    public Tip[] Tips { get; }

    public IReadOnlyDictionary<string, PreparedPlayer> PreparedPlayers { get; }

    /// <summary>Reads the tables, or names the file and the line of a mistake in a <see cref="InvalidDataException"/>.</summary>
    public static MasterData Read(string folder) => new(folder);

    public string Script(string name) => _scripts[name];

    /// <summary>The experience with which the levels of a character's skill begin.</summary>
    public int[] SkillCurve(int character) => Levels.Skill[..Skills[Characters[character].Skill].Levels.Length];

    /// <summary>The room of a new player, slot by slot from slot 1.</summary>
    public int[] FirstRoom()
=======
    /// <summary>Reads every table, or names the file and the line of a mistake in an <see cref="InvalidDataException"/>.</summary>
    public static MasterData Read(string folder)
>>>>>>> wave
    {
        var master = new MasterData(folder);
        foreach (var table in typeof(MasterData).GetProperties())
            table.GetValue(master, BindingFlags.DoNotWrapExceptions, binder: null, index: null, culture: null);
        return master;
    }

    /// <summary>Reads a file, and checks the limits of its rows and that each <see cref="Reward"/> in it exists.</summary>
    MasterFile<T> Open<T>(string name)
        where T : notnull
    {
        var file = new MasterFile<T>(_folder, name);
        file.CheckAll<Reward>(Exists, ".id", "there is no such thing");
        return file;
    }

    /// <summary>The names for <see cref="Open"/> of the files in a folder of the tables.</summary>
    IEnumerable<string> FilesIn(string folder, string pattern) =>
        Directory
            .EnumerateFiles(Path.Combine(_folder, folder), pattern)
            .Select(path => $"{folder}/{Path.GetFileName(path)}");

    static SortedDictionary<int, T> ById<T>(MasterFile<T[]> file, Func<T, int> id)
    {
        var rows = new SortedDictionary<int, T>();
        foreach (var (index, row) in file.Content.Index())
            file.Check(rows.TryAdd(id(row), row), $"[{index}].id", "another row has this number");
        return rows;
    }

    int HashOfAllFiles()
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        var files = Directory.EnumerateFiles(_folder, "*", SearchOption.AllDirectories);
        foreach (var file in files.Order(StringComparer.Ordinal))
        {
            hash.AppendData(Encoding.UTF8.GetBytes(Path.GetRelativePath(_folder, file)));
            hash.AppendData(File.ReadAllBytes(file));
        }
<<<<<<< HEAD
    }

    static Behaviour ReadBehaviour(string folder)
    {
        var file = new MasterFile<Behaviour>(folder, "behaviour.json");
        var rows = new HashSet<(Reaction, Mood)>();
        foreach (var (index, row) in file.Content.Next.Index())
        {
            file.Check(
                rows.Add((row.Reaction, row.After)),
                $".next[{index}].after",
                "another row says what follows this"
            );
            file.Check(
                !row.Else.Contains(row.Mostly),
                $".next[{index}].else",
                "the main mood is not one of the others"
            );
        }
        var pairs = Enum.GetValues<Reaction>().Length * Enum.GetValues<Mood>().Length;
        file.Check(rows.Count == pairs, ".next", $"{pairs - rows.Count} pairs of reaction and mood have no row");
        return file.Content;
    }

    SortedDictionary<int, ActiveSkill> ReadSkills(string folder)
    {
        var file = new MasterFile<ActiveSkill[]>(folder, "skills.json");
        file.CheckAll<ActiveSkill>(skill => _scripts.ContainsKey(skill.Script), ".script", "there is no such file");
        file.CheckAll<ActiveSkill>(skill => skill.Levels.Length <= Levels.Skill.Length, ".levels", "the curve of the skills is shorter");
        return ById(file, skill => skill.Id);
    }

    SortedDictionary<int, Character> ReadCharacters(string folder)
    {
        var characters = new SortedDictionary<int, Character>();
        foreach (var path in Directory.EnumerateFiles(Path.Combine(folder, "characters"), "*.json"))
        {
            var file = new MasterFile<Character>(folder, Path.GetRelativePath(folder, path));
            var character = file.Content;
            file.Check(
                Path.GetFileNameWithoutExtension(path) == $"{character.Id}",
                ".id",
                "the file is named after it"
            );
            file.Check(character.Personality <= Behaviour.Personalities.Length, ".personality", "there is no such row");
            file.Check(_scripts.ContainsKey(character.Script), ".script", "there is no such file");
            file.Check(Skills.ContainsKey(character.Skill), ".skill", "there is no such skill");
            characters.Add(character.Id, character);
        }
        return characters;
    }

    NewAccount ReadNewAccount(string folder)
    {
        var file = ReadWithRewards<NewAccount>(folder, "account.json");
        foreach (var (index, id) in file.Content.Characters.Index())
            file.Check(Characters.ContainsKey(id), $".characters[{index}]", "there is no such character");
        foreach (var (index, id) in file.Content.Furniture.Index())
            file.Check(Furniture.ContainsKey(id), $".furniture[{index}]", "there is no such piece");
        return file.Content;
    }

    SortedDictionary<int, Friend> ReadFriends(string folder)
    {
        var file = new MasterFile<Friend[]>(folder, "friends.json");
        var mids = new HashSet<string>();
        file.CheckAll<Friend>(friend => mids.Add(friend.Mid), ".mid", "another friend has this name on the platform");
        file.CheckAll<Friend>(friend => Characters.ContainsKey(friend.Leader), ".leader", "there is no such character");
        file.CheckAll<Friend>(
            friend => Characters.ContainsKey(friend.Companion),
            ".companion",
            "there is no such character"
        );
        file.CheckAll<Friend>(
            friend => friend.Room.Index().All(Fits),
            ".room",
            "a piece does not exist or stands in a wrong slot"
        );
        return ById(file, friend => friend.Id);

        bool Fits((int Slot, int Piece) place) =>
            place.Piece == 0 || Furniture.TryGetValue(place.Piece, out var piece) && piece.Slot == place.Slot + 1;
    }

    static Shop ReadShop(string folder)
    {
        var file = new MasterFile<Shop>(folder, "shop.json");
        file.CheckAll<Offer>(offer => offer.Bonus <= offer.Amount, ".bonus", "the bonus is a part of the amount");
        foreach (
            var (name, offers) in new[]
            {
                ("opals", file.Content.Opals),
                ("coins", file.Content.Coins),
                ("hearts", file.Content.Hearts),
            }
        )
        foreach (var (index, offer) in offers.Index())
            file.Check(
                offers.Take(index).All(other => other.Id != offer.Id && other.Code != offer.Code),
                $".{name}[{index}].id",
                "another offer has this number or code"
            );
        return file.Content;
    }

    Home ReadHome(string folder)
    {
        var file = ReadWithRewards<Home>(folder, "home.json");
        foreach (var (index, id) in file.Content.Featured.Index())
            file.Check(Characters.ContainsKey(id), $".featured[{index}]", "there is no such character");
        return file.Content;
    }

    Missions ReadMissions(string folder)
    {
        var file = ReadWithRewards<Missions>(folder, "missions.json");
        var ids = new HashSet<int>();
        file.CheckAll<Mission>(mission => ids.Add(mission.Id), ".id", "another mission has this number");
        return file.Content;
=======
        return BinaryPrimitives.ReadInt32LittleEndian(hash.GetHashAndReset()) & int.MaxValue;
>>>>>>> wave
    }
}
