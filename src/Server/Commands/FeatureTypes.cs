using System.Reflection;
using Microsoft.Extensions.DependencyInjection;

namespace Server.Commands;

/// <summary>Finds the classes that features bring, so that none of them has to be listed anywhere.</summary>
public sealed class FeatureTypes
{
    public FeatureTypes(Assembly? extra)
    {
        Type[] types = [.. typeof(FeatureTypes).Assembly.GetTypes(), .. extra?.GetTypes() ?? []];
        Classes = [.. types.Where(type => type.IsClass).OrderBy(type => type.Name, StringComparer.Ordinal)];
        Counters = [.. Implementing<ICounter>()];
    }

    public IReadOnlyList<Type> Classes { get; }

    public IReadOnlyList<Type> Counters { get; }

    /// <summary>Registers one instance of each share under all the share interfaces that it implements.</summary>
    public void AddShares(IServiceCollection services)
    {
        foreach (var share in Implementing<IShare>())
        {
            services.AddSingleton(share);
            foreach (var kind in share.GetInterfaces().Where(typeof(IShare).IsAssignableFrom))
                services.AddSingleton(kind, provider => provider.GetRequiredService(share));
        }
    }

    IEnumerable<Type> Implementing<T>() => Classes.Where(type => !type.IsAbstract && type.IsAssignableTo(typeof(T)));
}
