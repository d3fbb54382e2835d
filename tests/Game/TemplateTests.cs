using System.Reflection;
using App;
using Xunit;

namespace Game.Tests;

/// <summary>Opens every built-in template with the game's own components, which the studio doesn't know.</summary>
public sealed class TemplateTests : IDisposable
{
    const string Ending = ".tmpl";

    readonly ContentSource _content = new();
    readonly List<string> _faults = [];
    readonly NullabilityInfoContext _nullability = new();

    public TemplateTests()
    {
        Runtime.Start(_content, typeof(Common).Assembly);
        Template.FaultFound += Note;
    }

    public void Dispose() => Template.FaultFound -= Note;

    [Fact]
    public void Templates_name_what_there_is_and_fill_what_their_components_need()
    {
        foreach (var file in _content.Files.Where(static file => file.EndsWith(Ending)).Order())
        {
            Template.Load(file[..^Ending.Length])?.Check();
            foreach (var component in Scenes.Active.Roots.SelectMany(static root => root.GetAll<Component>()))
                _faults.AddRange(GapsOf(component).Select(gap => $"{file}: {component.Object.Path} lacks {gap}"));
            foreach (var root in Scenes.Active.Roots)
                root.Destroy();
        }
        Assert.True(_faults.Count == 0, string.Join("\n", _faults));
    }

    /// <summary>What a component relies on and nothing in the template gives it.</summary>
    IEnumerable<string> GapsOf(Component component)
    {
        foreach (var property in component.GetType().GetProperties().Where(CanBeFilled))
        {
            if (property.GetValue(component) is null)
                yield return $"{component.GetType().Name}.{property.Name}";
        }
        // What a row's button calls may stand above it only later, so any component may have it.
        if (component is Button { Click: { } click } && !ComponentTypes.All.Values.Any(type => HasMethod(type, click)))
            yield return $"a method {click}";
    }

    bool CanBeFilled(PropertyInfo property) =>
        property.SetMethod is { IsPublic: true }
        && (property.PropertyType.IsAssignableTo(typeof(IMortal)) || AssetLibrary.CanLoad(property.PropertyType))
        && _nullability.Create(property).WriteState == NullabilityState.NotNull;

    static bool HasMethod(Type type, string name) =>
        type.GetMethod(name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, []) is not null;

    void Note(TemplateFault fault) => _faults.Add(fault.Message);
}
