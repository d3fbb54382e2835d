using System.Text;

namespace Plexon.Generator;

/// <summary>Writes the proxy of one class: what the game calls.</summary>
sealed class ProxyWriter(SdkDescription sdk, SdkClass owner, SdkMembers members)
{
    string Name => owner.Name;
    string Table => $"{owner.Library}Native.Table";
    bool IsExtended => sdk.Classes.Exists(other => other.Base == Name) || Name == "Service";

    string? Parent => owner.Base ?? (owner.Kind == "service" && Name != "Service" ? "Service" : null);

    public string Source()
    {
        var text = new StringBuilder();
        text.Append(owner.Heading.Summary);
        text.Append($"public unsafe partial class {Name} : {Roots()}\n{{\n");
        foreach (var choice in sdk.Enums.Where(choice => choice.Owner == owner))
            text.Append(choice.Source);
        text.Append(Making());
        foreach (var property in members.Properties)
            text.Append(Property(property));
        if (members.Callbacks.Count > 0)
            text.Append("static readonly CallbackTable _callbacks = new();\n");
        foreach (var callback in members.Callbacks)
            text.Append(Wrapper(callback));
        foreach (var operation in members.Operations)
            text.Append(operation.IsConstructor ? Constructor(operation) : "").Append(Method(operation));
        return text.Append("}\n").ToString();
    }

    string Roots() =>
        owner switch
        {
            { Kind: "list" } => $"{ListRoot()}<{Element()}>",
            { Service: not null } => $"Service, IService<{Name}>",
            _ when Parent is not null => Parent,
            { Kind: "record" } => "NativeRecord",
            _ => "NativeSingleton",
        };

    string ListRoot() =>
        members.Operations.Exists(operation => operation.Name == "Contains") ? "NativeValueList" : "NativeList";

    string Element() => owner.Element == "text" ? "string?" : owner.Element!;

    /// <summary>The constructors that wrap an existing native object.</summary>
    string Making()
    {
        var address = IsExtended ? "BaseHandle" : "Handle";
        var copies = members.Operations.Exists(operation =>
            operation is { IsConstructor: true, Parameters: [{ Type.IsObject: true }] }
        );
        var text = $"internal static nint getCPtr({Name}? proxy) => proxy?.{address} ?? 0;\n";
        if (Parent is null)
            text +=
                $"internal {Name}(nint handle, bool ownsNativeObject, object? keeper = null) : base(handle, handle, ownsNativeObject, keeper) {{ }}\n";
        else
            text += $"""
                internal {Name}(nint handle, bool ownsNativeObject, object? keeper = null) : base(handle, Upcast(handle), ownsNativeObject, keeper) {"{ }"}
                static nint Upcast(nint handle) => ((delegate* unmanaged<nint, nint>)Plexon_{Name}_{SdkMembers.Marker}Upcast.Address)(handle);
                {Entry($"Plexon_{Name}_{SdkMembers.Marker}Upcast")}
                """;
        if (IsExtended)
            text +=
                $"private protected {Name}(nint handle, nint baseHandle, bool ownsNativeObject, object? keeper) : base(handle, baseHandle, ownsNativeObject, keeper) {{ }}\n";
        if (copies)
            text +=
                $"internal {(Parent is null ? "" : "new ")}static {Name}? CopyOf(nint handle) => handle == 0 ? null : new(new {Name}(handle, false));\n";
        if (owner.Kind == "list")
            text += $"public {Name}(IEnumerable<{Element()}> c) : this() => AddAll(c);\n";
        if (owner.Service is not null)
            text += $"""
                public {Name}(nint handle) : this(handle, false) {"{ }"}
                public static ServiceType serviceType() => ServiceType.{owner.Service};
                static {Name} IService<{Name}>.Over(nint handle) => new(handle);

                """;
        return text;
    }

    string Entry(string name) => $"static readonly Entry {name} = {Table}.Entry(\"{name}\");\n";

    static string Property(SdkProperty property)
    {
        var setter = property.Setter is null ? "" : $" set => {property.Setter}(value);";
        return $"{property.Line.Summary}public {(property.IsStatic ? "static " : "")}{property.Type} {property.Name} "
            + $"{{ get => {property.Getter}();{setter} }}\n";
    }

    string Constructor(SdkOperation operation)
    {
        var values = string.Join(", ", operation.Parameters.Select(parameter => parameter.Name));
        var check = operation.Checks ? $"Verify({Table});" : "";
        return $"{operation.Line.Summary}public {Name}({Declared(operation)}) : this({operation.Name}({values}), true) {{ {check} }}\n";
    }

    static string Declared(SdkOperation operation) =>
        string.Join(", ", operation.Parameters.Select(parameter => $"{parameter.Type.Game} {parameter.Name}"));

    string Method(SdkOperation operation)
    {
        var (result, parameters) = (operation.Result, operation.Parameters);
        List<string> wires = operation.IsStatic ? [] : ["nint"];
        List<string> values = operation.IsStatic ? [] : ["getCPtr(this)"];
        foreach (var parameter in parameters)
        {
            wires.AddRange(parameter.Callback is null ? [parameter.Type.Wire] : ["nint", "nint"]);
            values.AddRange(
                parameter.Callback is { } callback
                    ? [$"(nint)({callback.Wire})&Wrapper{callback.Name}", "context"]
                    : [parameter.Type.Pass(parameter.Name)]
            );
        }
        var text = new StringBuilder();
        var access =
            operation.IsConstructor ? "private"
            : operation.Name == "Delete" ? "protected override"
            : operation.Modifiers;
        text.Append(operation.IsConstructor ? "" : operation.Line.Summary);
        text.Append(
            $"{access} {(operation.IsStatic ? "static " : "")}{result.Game} {operation.Name}({Declared(operation)})\n{{\n"
        );
        text.Append(
            $"var entry = (delegate* unmanaged<{string.Join(", ", wires)}{(wires.Count > 0 ? ", " : "")}{result.Wire}>){operation.Entry}.Address;\n"
        );
        foreach (var parameter in parameters)
            text.Append(parameter.Type.Open(parameter.Name)).Append('\n');
        if (operation.Answer is { } answer)
        {
            var kept = parameters.Where(parameter => parameter.Type.Open("x").Contains("StringMarshal"));
            text.Append(
                $"var context = _callbacks.Register({string.Join(", ", [answer.Name, .. kept.Select(text => text.Name + "Text")])});\n"
            );
        }
        var call = $"entry({string.Join(", ", values)})";
        text.Append(result == SdkType.Nothing ? $"{call};\n" : $"var result = {result.Take(call)};\n");
        if (!operation.IsStatic)
            text.Append("GC.KeepAlive(this);\n");
        foreach (var parameter in parameters.Where(parameter => parameter.Type.IsObject))
            text.Append($"GC.KeepAlive({parameter.Name});\n");
        if (operation.Checks && !operation.IsConstructor)
            text.Append($"{Table}.ThrowPending();\n");
        text.Append(result == SdkType.Nothing ? "}\n" : "return result;\n}\n");
        return text.Append(Entry(operation.Entry)).ToString();
    }

    /// <summary>The function that the library calls with an answer, and the form of the game's own callback.</summary>
    static string Wrapper(SdkCallback callback)
    {
        var results = callback.Results;
        var wires = results.Select(result => $"{result.Type.Wire} {result.Name}");
        var games = results.Select(result => $"{result.Type.Game}{(result.Type.IsObject ? "?" : "")} {result.Name}");
        var received = results.Select(result => $"var {result.Name}Value = {result.Type.Receive(result.Name)};\n");
        var values = results.Select(result => result.Name + "Value");
        var copies = results.Where(result => result.Type.IsObject).Select(result => result.Name + "Value");
        if (!callback.IsPlain)
        {
            wires = ["int isSuccess", .. wires, "nint error"];
            games = ["bool isSuccess", .. games, "Error? error"];
            received = [.. received, "var errorValue = Error.CopyOf(error);\n"];
            values = ["isSuccess != 0", .. values, "errorValue"];
            copies = [.. copies, "errorValue"];
        }
        return $$"""
            {{callback.Line.Summary}}public delegate void {{callback.Delegate}}({{string.Join(", ", games)}});

            [UnmanagedCallersOnly]
            static void Wrapper{{callback.Name}}({{string.Join(", ", wires)}}, nint context)
            {
                try
                {
                    {{string.Concat(received)}}
                    _callbacks.Answer<{{callback.Delegate}}>(context, callback => callback({{string.Join(
                ", ",
                values
            )}}), {{string.Join(", ", copies)}});
                }
                catch (Exception exception)
                {
                    PlexonLog.Report(exception);
                }
            }

            """;
    }
}
