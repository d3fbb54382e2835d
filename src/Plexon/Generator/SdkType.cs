namespace Plexon.Generator;

/// <summary>A type of the SDK: how the game and the services write it, and how it crosses between them.</summary>
sealed record SdkType(string Game, string Service, string Wire)
{
    static readonly Func<string, string> AsItIs = value => value;

    /// <summary>The statement that prepares an argument before the native call.</summary>
    public Func<string, string> Open { get; init; } = _ => "";

    /// <summary>The game's argument as the entry takes it, and the entry's result as the game gets it.</summary>
    public Func<string, string> Pass { get; init; } = AsItIs;
    public Func<string, string> Take { get; init; } = AsItIs;

    /// <summary>The entry's argument as the service takes it, and the service's result as the entry gives it.</summary>
    public Func<string, string> Read { get; init; } = AsItIs;
    public Func<string, string> Give { get; init; } = AsItIs;

    /// <summary>A value on its way to a callback: what stands before the call, how it is passed, what arrives.</summary>
    public Func<string, string> Hold { get; init; } = _ => "";
    public Func<string, string> Hand { get; init; } = AsItIs;
    public Func<string, string> Receive { get; init; } = AsItIs;

    /// <summary>Whether reading such an argument can fail, with an error for the caller.</summary>
    public bool CanBeRefused { get; init; }

    /// <summary>The game passes an object that has to live until the call is over.</summary>
    public bool IsObject { get; init; }

    public static SdkType Nothing { get; } = new("void", "void", "void");

    public static SdkType Number(string name) => new(name, name, name);

    public static SdkType Flag { get; } =
        new("bool", "bool", "int")
        {
            Pass = value => $"({value} ? 1 : 0)",
            Take = value => $"{value} != 0",
            Read = value => $"{value} != 0",
            Give = value => $"({value}) ? 1 : 0",
            Hand = value => $"({value} ? 1 : 0)",
            Receive = value => $"{value} != 0",
        };

    public static SdkType Text { get; } =
        new("string?", "string?", "nint")
        {
            Open = name => $"using var {name}Text = new Utf8({name});",
            Pass = name => $"{name}Text.Address",
            Take = result => $"Utf8.Take({result})",
            Read = name => $"Utf8.Read({name})",
            Give = value => $"Host.Text({value})",
            Hold = name => $"using var {name}Text = new Utf8({name});",
            Hand = name => $"{name}Text.Address",
            Receive = name => $"Utf8.Read({name})",
            CanBeRefused = true,
        };

    /// <summary>A text whose buffer has to last until the answer has come.</summary>
    public static SdkType KeptText { get; } =
        Text with
        {
            Open = name => $"var {name}Text = new StringMarshal({name});",
            Pass = name => $"{name}Text.handle",
        };

    public static SdkType Choice(string path) =>
        new(path, path, "int")
        {
            Pass = value => $"(int){value}",
            Take = value => $"({path}){value}",
            Read = value => $"({path}){value}",
            Give = value => $"(int)({value})",
            Hand = value => $"(int){value}",
            Receive = value => $"({path}){value}",
        };

    public static SdkType Choices(string path) =>
        new($"{path}[]", $"{path}[]", "nint")
        {
            Open = name => $"using var {name}List = IntList.Of({name});",
            Pass = name => $"IntList.getCPtr({name}List)",
            Take = result => $"IntList.Take<{path}>({result})",
            Read = name => $"Objects.Get<IntList>({name}, \"{name}\").To<{path}>()",
            Give = value => $"Objects.Own(IntList.Of({value}))",
            CanBeRefused = true,
        };

    /// <summary>An object of the SDK: a view into one that is owned elsewhere, or one that the receiver owns.</summary>
    public static SdkType Object(string name, bool isOwned, bool isMaybe, bool isStatic) =>
        new(isMaybe ? name + "?" : name, isMaybe ? name + "?" : name, "nint")
        {
            Pass = value => $"{name}.getCPtr({value})",
            Take = result => Wrap(name, result, isOwned, isMaybe, isStatic),
            Read = value => isMaybe ? $"Objects.Find<{name}>({value})" : $"Objects.Get<{name}>({value}, \"{value}\")",
            Give = value => isOwned ? $"Objects.Own({value})" : $"Objects.Lend({value}, {(isStatic ? "null" : "me")})",
            Hold = value => $"using var {value}Held = new HeldObject({value});",
            Hand = value => $"{value}Held.Address",
            Receive = value => $"{name}.CopyOf({value})",
            CanBeRefused = true,
            IsObject = true,
        };

    static string Wrap(string name, string result, bool isOwned, bool isMaybe, bool isStatic)
    {
        var rest =
            isOwned ? "true"
            : isStatic ? "false"
            : "false, this";
        return isMaybe
            ? $"{result} is var found and not 0 ? new {name}(found, {rest}) : null"
            : $"new {name}({result}, {rest})";
    }
}
