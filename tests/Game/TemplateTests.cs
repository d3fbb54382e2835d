using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using App;
using Xunit;

namespace Game.Tests;

/// <summary>Opens every built-in template with the game's own components, which the studio doesn't know.</summary>
public sealed class TemplateTests : IDisposable
{
    const string Ending = ".tmpl";

    static readonly Color Well = new Color32(0xf9, 0xe2, 0xc8);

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
    public void Templates_name_what_there_is_and_fill_what_their_components_need() =>
        CheckAll<Component>(component => GapsOf(component).Select(gap => $"lacks {gap}"));

    [Fact]
    public void Every_label_can_be_read_at_half_size() => CheckAll<Label>(FlawsOf);

    [Fact]
    public void Every_button_that_the_code_names_has_its_three_looks()
    {
        var resources = new SceneObject("Resources").Add<ResourceManager>();
        var names = TextsInCode()
            .Where(static text => text.StartsWith("ui_button_") && !text.EndsWith("_disable"))
            .ToList();
        Assert.Contains(AppDefine.ButtonName.CenterClose, names);
        foreach (var ending in (string[])["", "_press", "_disable"])
            Assert.All(names, name => Assert.NotNull(resources.GetSprite(name + ending)));
    }

    /// <summary>The texts that the game's methods use. A constant that none of them uses isn't among them.</summary>
    static IEnumerable<string> TextsInCode()
    {
        using var file = new PEReader(File.OpenRead(typeof(Common).Assembly.Location));
        var reader = file.GetMetadataReader();
        // The first text of the heap is always empty.
        for (var text = MetadataTokens.UserStringHandle(1); !text.IsNil; text = reader.GetNextHandle(text))
            yield return reader.GetUserString(text);
    }

    /// <summary>Letters without an outline have to be dark enough for the darkest of the light grounds, a well.</summary>
    static IEnumerable<string> FlawsOf(Label label)
    {
        var isOutlined = label.Outline > 0 || label.Style is TextStyle.Caption or TextStyle.Title;
        var contrast = label.Color.ContrastTo(isOutlined ? label.OutlineColor : Well);
        if (contrast < Lettering.MinContrast)
            yield return $"has a contrast of only {contrast:0.0}";
        if (label.FontSize < Lettering.MinSize)
            yield return $"has letters of only {label.FontSize}";
    }

    void CheckAll<T>(Func<T, IEnumerable<string>> faultsOf)
        where T : Component
    {
        foreach (var file in _content.Files.Where(static file => file.EndsWith(Ending)).Order())
        {
            Template.Load(file[..^Ending.Length])?.Check();
            foreach (var component in Scenes.Active.Roots.SelectMany(static root => root.GetAll<T>()))
                _faults.AddRange(faultsOf(component).Select(fault => $"{file}: {component.Object.Path} {fault}"));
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
