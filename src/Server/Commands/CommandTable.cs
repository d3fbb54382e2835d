using System.Reflection;
using Microsoft.Extensions.DependencyInjection;

namespace Server.Commands;

/// <summary>
/// Finds commands by name. A controller is a class of Server.Features named "<c>…Controller</c>"; each of its public
/// methods that takes a <see cref="Call"/> is the command of that name.
/// </summary>
public sealed class CommandTable
{
    const string Suffix = "Controller";

    readonly Dictionary<(string Controller, string Operation), Command?> _commands = [];

    public CommandTable(IServiceProvider services)
    {
        foreach (var (controller, operations) in CommandNames.ByController)
        foreach (var operation in operations)
            _commands[(controller, operation)] = null;
        foreach (var type in typeof(CommandTable).Assembly.GetTypes().Where(IsController))
            Add(type, type.IsAbstract ? null : ActivatorUtilities.CreateInstance(services, type));
    }

    public Command Find(string controller, string operation)
    {
        if (!_commands.TryGetValue((controller, operation), out var command))
            throw CommandFailure.InvalidAccess();
        return command
            ?? throw new CommandFailure(ResultCode.NotBuiltYet, $"この機能は準備中です\n({controller}/{operation})");
    }

    static bool IsController(Type type) => type.Namespace == "Server.Features" && type.Name.EndsWith(Suffix);

    void Add(Type type, object? controller)
    {
        foreach (
            var method in type.GetMethods(
                BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.DeclaredOnly
            )
        )
        {
            var name = (type.Name[..^Suffix.Length], char.ToLowerInvariant(method.Name[0]) + method.Name[1..]);
            if (!_commands.ContainsKey(name))
                throw new InvalidOperationException($"{type.Name}.{method.Name} is no command that the game sends.");
            var through = method.GetCustomAttribute<ThroughAttribute>() ?? type.GetCustomAttribute<ThroughAttribute>();
            var target = method.IsStatic ? null : controller;
            _commands[name] = new Command(through?.Gate ?? Gate.Game, method.CreateDelegate<Action<Call>>(target));
        }
    }
}
