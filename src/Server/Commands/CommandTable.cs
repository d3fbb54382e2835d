using System.Reflection;
using Microsoft.Extensions.DependencyInjection;

namespace Server.Commands;

/// <summary>
/// Finds commands by name. A controller is a class named "<c>…Controller</c>", and each of its public methods is the
/// command of that name: <c>ShopController.BuyAP</c> is "Shop/buyAP".
/// </summary>
public sealed class CommandTable
{
    const string Suffix = "Controller";
    const BindingFlags PublicMethods =
        BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.DeclaredOnly;

    readonly Dictionary<string, Command> _commands = [];

    public CommandTable(FeatureTypes features, IServiceProvider services)
    {
        foreach (var type in features.Classes.Where(type => type.Name.EndsWith(Suffix)))
        {
            var controller = type.IsAbstract ? null : ActivatorUtilities.CreateInstance(services, type);
            foreach (var method in type.GetMethods(PublicMethods))
                _commands.Add(NameOf(method), new Command(method, controller));
        }
    }

    public Command Find(string name) =>
        _commands.GetValueOrDefault(name)
        ?? throw new CommandFailure(ResultCode.BadValue, $"サーバーにないコマンドです\n({name})");

    static string NameOf(MethodInfo method)
    {
        var controller = method.DeclaringType!.Name;
        if (method.GetParameters().FirstOrDefault()?.ParameterType != typeof(Call))
            throw new InvalidOperationException(
                $"{controller}.{method.Name} is public, so its first parameter must be the Call."
            );
        return $"{controller[..^Suffix.Length]}/{char.ToLowerInvariant(method.Name[0])}{method.Name[1..]}";
    }
}
