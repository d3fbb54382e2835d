using System.Text.RegularExpressions;

namespace Plexon.Generator;

/// <summary>Reads the lines of one class into the operations, fields, properties and callbacks that they stand for.</summary>
sealed class SdkMembers
{
    /// <summary>Marks the overloads, upcasts and registrations among the entries' names.</summary>
    public const string Marker = "PLX";

    static readonly Regex ConstructorLine = new(@"^new\((?<parameters>.*)\)(?<checks>!?)$");
    static readonly Regex CallbackLine = new(@"^callback (?<name>\w+)(?<plain> only)?\((?<parameters>.*)\)$");
    static readonly Regex ConstantLine = new(@"^constant (?<type>\w+) (?<names>[\w, ]+)$");
    static readonly Regex OperationLine = new(
        @"^(?<modifiers>((private|protected|override|virtual|static) )*)(?<new>new )?"
            + @"(?<type>\w+(\[\])?)(?<maybe>\??) (?<entry>\w+)\((?<parameters>.*)\)(?<checks>!?)( as (?<name>\w+))?$"
    );
    static readonly Regex FieldLine = new(
        @"^(?<private>private )?(?<read>read )?(?<type>\w+) (?<names>\w+(, \w+)*)( :(?<accessors>.*))?$"
    );

    readonly SdkDescription _sdk;
    readonly SdkClass _owner;

    public SdkMembers(SdkDescription sdk, SdkClass owner)
    {
        (_sdk, _owner) = (sdk, owner);
        var lines = sdk.Members(owner).ToList();
        foreach (var line in lines)
            if (CallbackLine.Match(line.Text) is { Success: true } callback)
                sdk.Try(() => ReadCallback(line, callback));
        foreach (var line in lines)
            sdk.Try(() => ReadMember(line));
        if (owner.IsRecord)
            Add(owner.Heading, $"delete_{owner.Name}", "Delete", SdkType.Nothing, [], _ => "Objects.Delete(self)");
        NumberOverloads();
    }

    public List<SdkCallback> Callbacks { get; } = [];
    public List<SdkField> Fields { get; } = [];
    public List<SdkProperty> Properties { get; } = [];
    public List<SdkOperation> Operations { get; } = [];

    void ReadMember(SdkLine line)
    {
        if (CallbackLine.IsMatch(line.Text))
            return;
        if (ConstructorLine.Match(line.Text) is { Success: true } constructor)
            ReadConstructor(line, constructor);
        else if (ConstantLine.Match(line.Text) is { Success: true } constant)
            ReadConstants(line, constant);
        else if (OperationLine.Match(line.Text) is { Success: true } operation)
            ReadOperation(line, operation);
        else if (FieldLine.Match(line.Text) is { Success: true } field)
            ReadFields(line, field);
        else
            throw line.Wrong("This is no member of a class.");
    }

    void ReadCallback(SdkLine line, Match match)
    {
        var results = Parameters(line, match.Groups["parameters"].Value);
        Callbacks.Add(new SdkCallback(line, match.Groups["name"].Value, match.Groups["plain"].Success, results));
    }

    void ReadConstructor(SdkLine line, Match match)
    {
        var parameters = Parameters(line, match.Groups["parameters"].Value);
        var isCopy = parameters is [{ Type.IsObject: true }];
        Operations.Add(
            new SdkOperation(line, $"new_{_owner.Name}", SdkType.Number("nint"), parameters)
            {
                Name = $"New{Operations.Count(operation => operation.IsConstructor)}",
                IsStatic = true,
                IsConstructor = true,
                Checks =
                    match.Groups["checks"].Value != "" || parameters.Exists(parameter => parameter.Type.CanBeRefused),
                Does = values =>
                    isCopy
                        ? $"Objects.Own({values.First()}.Copy())"
                        : $"Objects.Own(new {_owner.Name} {{ {Assignments(parameters, values)} }})",
            }
        );
    }

    static string Assignments(IEnumerable<SdkParameter> parameters, IEnumerable<string> values) =>
        string.Join(", ", parameters.Zip(values, (parameter, value) => $"{parameter.Name} = {value}"));

    void ReadConstants(SdkLine line, Match match)
    {
        var type = Type(line, match.Groups["type"].Value);
        foreach (var name in match.Groups["names"].Value.Split(", "))
        {
            Add(
                line,
                $"{_owner.Name}_{name}_get",
                name + "_get",
                type,
                [],
                _ => $"{_owner.Name}.{name}",
                isStatic: true
            );
            Properties.Add(new SdkProperty(line, type.Game, name, IsStatic: true, name + "_get"));
        }
    }

    void ReadOperation(SdkLine line, Match match)
    {
        var modifiers = match.Groups["modifiers"].Value.Trim();
        var isStatic = modifiers.Contains("static");
        modifiers = modifiers.Replace("static", "").Trim();
        var entry = match.Groups["entry"].Value;
        var name = match.Groups["name"] is { Success: true, Value: var given } ? given : entry.TrimStart('_');
        var result = Type(
            line,
            match.Groups["type"].Value,
            match.Groups["new"].Success,
            match.Groups["maybe"].Value != "",
            isStatic
        );
        var parameters = Parameters(line, match.Groups["parameters"].Value);
        var isProperty = isStatic && parameters.Count == 0 && !result.IsObject;

        // Arguments that may be left out make an overload each, the full form first.
        for (var left = parameters; ; left = left[..^1])
        {
            Operations.Add(
                new SdkOperation(line, $"{_owner.Name}_{entry}", result, left)
                {
                    Name = isProperty ? entry : name,
                    Modifiers = isProperty ? "private" : Access(modifiers),
                    IsStatic = isStatic,
                    Checks =
                        match.Groups["checks"].Value != "" || left.Exists(parameter => parameter.Type.CanBeRefused),
                    Does = values =>
                        $"{(isStatic ? _owner.Name : "me")}.{Upper(name)}"
                        + (isProperty ? "" : $"({string.Join(", ", values)})"),
                }
            );
            if (left is not [.., { IsOptional: true }])
                break;
        }
        if (isProperty)
            Properties.Add(new SdkProperty(line, result.Game, name, IsStatic: true, entry));
    }

    static string Access(string modifiers) =>
        modifiers.StartsWith("private") || modifiers.StartsWith("protected") ? modifiers : $"public {modifiers}".Trim();

    void ReadFields(SdkLine line, Match match)
    {
        var type = Type(line, match.Groups["type"].Value);
        var access = match.Groups["private"].Success ? "private" : "public";
        foreach (var name in match.Groups["names"].Value.Split(", "))
        {
            string[] accessors = match.Groups["accessors"] switch
            {
                { Success: true, Value: var given } => given.Split(' ', StringSplitOptions.RemoveEmptyEntries),
                _ when match.Groups["read"].Success => ["get" + name],
                _ => ["get" + name, "set" + name],
            };
            Fields.Add(new SdkField(type, name));
            foreach (var accessor in accessors)
                ReadAccessor(line, type, name, accessor, access);
            if (accessors is [var getter, var setter] && getter.EndsWith("_get"))
                Properties.Add(new SdkProperty(line, type.Game, name, IsStatic: false, getter, setter));
        }
    }

    void ReadAccessor(SdkLine line, SdkType type, string field, string accessor, string access)
    {
        var entry = $"{_owner.Name}_{accessor}";
        var name = accessor.TrimStart('_');
        if (name.EndsWith("_get") || name.EndsWith("_set"))
            access = "private";
        if (!name.StartsWith("set") && !name.EndsWith("_set"))
        {
            Add(line, entry, name, type, [], _ => $"me.{field}", access);
            return;
        }
        var value = new SdkParameter(type, "value");
        var result = _owner.IsFluent ? Type(line, _owner.Name) : SdkType.Nothing;
        Add(line, entry, name, result, [value], values => $"me.{field} = {values.First()}", access, _owner.IsFluent);
    }

    void Add(
        SdkLine line,
        string entry,
        string name,
        SdkType result,
        List<SdkParameter> parameters,
        Func<IEnumerable<string>, string> does,
        string access = "private",
        bool returnsSelf = false,
        bool isStatic = false
    ) =>
        Operations.Add(
            new SdkOperation(line, entry, result, parameters)
            {
                Name = name,
                Modifiers = access,
                IsStatic = isStatic,
                Does = does,
                ReturnsSelf = returnsSelf,
                Checks = parameters.Exists(parameter => parameter.Type.CanBeRefused),
            }
        );

    void NumberOverloads()
    {
        foreach (var forms in Operations.GroupBy(operation => operation.Entry).ToList())
        foreach (var (number, operation) in forms.Index())
        {
            var suffix = forms.Count() == 1 ? "" : $"__{Marker}_{number}";
            Operations[Operations.IndexOf(operation)] = operation with { Entry = $"Plexon_{operation.Entry}{suffix}" };
        }
    }

    List<SdkParameter> Parameters(SdkLine line, string text) =>
        [.. text.Split(", ", StringSplitOptions.RemoveEmptyEntries).Select(parameter => Parameter(line, parameter))];

    SdkParameter Parameter(SdkLine line, string text)
    {
        if (text.Split(' ') is not [var type, var name])
            throw line.Wrong($"\"{text}\" is no parameter: a type and a name are wanted.");
        if (Callbacks.Find(callback => callback.Name == type) is { } callback)
            return new SdkParameter(new SdkType(callback.Delegate + "?", "", "nint"), name) { Callback = callback };
        var isOptional = name.EndsWith('?');
        var found = Type(line, type.TrimEnd('?'), isMaybe: type.EndsWith('?') || isOptional);
        return new SdkParameter(found, name.TrimEnd('?')) { IsOptional = isOptional };
    }

    SdkType Type(SdkLine line, string name, bool isOwned = false, bool isMaybe = false, bool isStatic = false)
    {
        if (name.EndsWith("[]"))
            return SdkType.Choices(Choice(name[..^2])?.Path ?? throw line.Wrong($"\"{name}\" is no enumeration."));
        return name switch
        {
            "void" => SdkType.Nothing,
            "address" => SdkType.Number("nint"),
            "int" or "uint" or "long" or "ushort" or "byte" => SdkType.Number(name),
            "bool" => SdkType.Flag,
            "bytes" => SdkType.Number("byte[]?"),
            "text" => SdkType.Text,
            "kept" => SdkType.KeptText,
            "Self" => SdkType.Object(_owner.Name, isOwned, isMaybe, isStatic),
            "T" => Type(line, _owner.Element!, isOwned, isMaybe, isStatic),
            _ when Choice(name) is { } choice => SdkType.Choice(choice.Path),
            _ when _sdk.Classes.Exists(other => other.Name == name) => SdkType.Object(name, isOwned, isMaybe, isStatic),
            _ => throw line.Wrong($"There is no type \"{name}\"."),
        };
    }

    SdkEnum? Choice(string name) =>
        _sdk.Enums.Find(choice => choice.Name == name && choice.Owner == _owner)
        ?? _sdk.Enums.Find(choice => choice.Name == name && choice.Owner is null);

    static string Upper(string name) => char.ToUpperInvariant(name[0]) + name[1..];
}
