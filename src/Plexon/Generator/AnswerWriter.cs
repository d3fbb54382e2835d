using System.Text;

namespace Plexon.Generator;

/// <summary>Writes what the local services answer with: a function for each entry of a class.</summary>
sealed class AnswerWriter(SdkClass owner, SdkMembers members)
{
    public string Source()
    {
        var text = new StringBuilder($"static unsafe partial class {owner.Library}Answers\n{{\n");
        if (owner.Base is not null || owner.Service is not null)
            text.Append(
                $"[UnmanagedCallersOnly] static nint Plexon_{owner.Name}_{SdkMembers.Marker}Upcast(nint self) => self;\n"
            );
        foreach (var callback in members.Callbacks)
            text.Append(Delivery(callback));
        foreach (var operation in members.Operations)
            text.Append(Function(operation));
        return text.Append("}\n").ToString();
    }

    string Function(SdkOperation operation)
    {
        List<string> parameters = operation.IsStatic ? [] : ["nint self"];
        foreach (var parameter in operation.Parameters)
            parameters.AddRange(
                parameter.Callback is null
                    ? [$"{parameter.Type.Wire} {parameter.Name}"]
                    : ["nint callback", "nint context"]
            );
        // Only entries whose proxy checks for a pending error may report one; the others log it.
        var failure = operation.Checks ? "Report" : "Hide";
        return $$"""
            [UnmanagedCallersOnly]
            static {{operation.Result.Wire}} {{operation.Entry}}({{string.Join(", ", parameters)}})
            {
                try
                {
            #line {{operation.Line.Number}} "{{operation.Line.File}}"
                    {{Body(operation)}}
            #line default
                }
                catch (Exception exception)
                {
                    Host.{{failure}}(exception);
                    {{(operation.Result == SdkType.Nothing ? "" : "return default;")}}
                }
            }

            """;
    }

    string Body(SdkOperation operation)
    {
        var given = operation.Parameters.Where(parameter => parameter.Callback is null);
        var values = given.Select(parameter => parameter.Type.Read(parameter.Name));
        var me = operation.IsStatic ? "" : $"var me = Objects.Get<{owner.Name}>(self);";
        var work = operation.Does(values);
        if (operation.Answer?.Callback is { } callback)
            return $"Deliver{owner.Name}{callback.Name}(() => {{ {me} return {work}; }}, callback, context);";
        if (operation.ReturnsSelf)
            return $"{me} {work}; return {operation.Result.Give("me")};";
        var isRaw = operation.IsConstructor || operation.Result == SdkType.Nothing;
        var result = isRaw ? work : operation.Result.Give(work);
        return $"{me} {(operation.Result == SdkType.Nothing ? "" : "return ")}{result};";
    }

    /// <summary>Brings the result of a service's work to the callback that waits for it.</summary>
    string Delivery(SdkCallback callback)
    {
        var results = callback.Results;
        var types = string.Join(", ", results.Select(result => result.Type.Service));
        var task = results.Count switch
        {
            0 => "Task",
            1 => $"Task<{types}>",
            _ => $"Task<({types})>",
        };
        var opened = results.Select(
            (result, index) =>
                $"var {result.Name} = answer{(results.Count > 1 ? $".Item{index + 1}" : "")}; {result.Type.Hold(result.Name)}\n"
        );
        var values = results.Select(result => result.Type.Hand(result.Name));
        if (!callback.IsPlain)
            values = ["error is null ? 1 : 0", .. values, "errorHeld.Address"];
        return $$"""
            static void Deliver{{owner.Name}}{{callback.Name}}(Func<{{task}}> work, nint callback, nint context) =>
                Answers.Deliver(work, ({{(results.Count > 0 ? "answer, " : "")}}error) =>
                {
                    {{string.Concat(opened)}}
                    using var errorHeld = new HeldObject(error);
                    (({{callback.Wire}})callback)({{string.Join(", ", values)}}, context);
                });

            """;
    }
}
