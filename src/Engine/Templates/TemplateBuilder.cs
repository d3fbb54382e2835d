using System.Numerics;

namespace Engine;

/// <summary>Makes objects from a template's lines. A mistake is reported and costs only its own value.</summary>
sealed class TemplateBuilder(Template template, AssetLibrary library, IReadOnlyList<SceneObject> roots)
{
    /// <summary>What may stand on an object's own line.</summary>
    static readonly Dictionary<string, Action<SceneObject, string>> ObjectSettings = new()
    {
        ["at"] = static (o, text) => Put(o.Place, Numbers(text, 2, 3)),
        ["size"] = static (o, text) => o.Place.Size = Pair(text),
        ["extra"] = static (o, text) => o.Place.ExtraSize = Pair(text),
        ["pivot"] = static (o, text) => o.Place.Pivot = Pair(text),
        ["anchor"] = static (o, text) => Anchor(o.Place, Numbers(text, 2, 4)),
        ["stretch"] = static (o, text) => Stretch(o.Place, text),
        ["turn"] = static (o, text) => o.Place.LocalAngles = Turn(Numbers(text, 1, 3)),
        ["scale"] = static (o, text) => o.Place.LocalScale = Scale(Numbers(text, 1, 3)),
        ["layer"] = static (o, text) => o.Layer = Enum.Parse<Layer>(text, ignoreCase: true),
        ["hidden"] = static (o, text) => Switch(o, isOn: false, text),
        ["shown"] = static (o, text) => Switch(o, isOn: true, text),
    };

    readonly List<(Component Component, TemplateSetting Setting)> _references = [];

    /// <summary>Gives each root what its line and those below it say.</summary>
    public void Build(IReadOnlyList<TemplateNode> nodes)
    {
        for (var i = 0; i < nodes.Count; i++)
            Build(nodes[i], roots[i]);
        foreach (var (component, setting) in _references)
            Try(setting.Line, () => SetReference(component, setting));
    }

    void Build(TemplateNode node, SceneObject made)
    {
        if (node.Base is not null)
            Try(node.Line, () => BaseOf(node).Build(made));
        foreach (var setting in node.Settings)
            Try(setting.Line, () => Apply(made, setting));
        foreach (var component in node.Components)
            Try(component.Line, () => Build(component, made));
        BuildChildren(node, made);
    }

    /// <summary>A line changes the child of its name that the base has made, if there is one; any other line makes its own.</summary>
    void BuildChildren(TemplateNode node, SceneObject made)
    {
        List<SceneObject> inherited = [.. made.Children];
        foreach (var child in node.Children)
        {
            var index = inherited.FindIndex(known => known.Name == child.Name);
            Build(child, index < 0 ? new SceneObject(child.Name, made) : inherited[index]);
            if (index >= 0)
                inherited.RemoveAt(index);
        }
    }

    Template BaseOf(TemplateNode node) =>
        library.Load<Template>(node.Base!) ?? throw new FormatException($"there is no template \"{node.Base}\"");

    static void Apply(SceneObject made, TemplateSetting setting)
    {
        if (!ObjectSettings.TryGetValue(setting.Key, out var apply))
            throw new FormatException($"an object has no \"{setting.Key}\"");
        apply(made, setting.Text);
    }

    void Build(TemplateComponent line, SceneObject made)
    {
        if (!ComponentTypes.All.TryGetValue(line.Type, out var type))
            throw new FormatException($"there is no component \"{line.Type}\"");
        var component = made.Components.FirstOrDefault(c => c.GetType() == type)
            ?? made.AddUncreated((Component)Activator.CreateInstance(type)!);
        foreach (var setting in line.Settings)
        {
            if (setting.IsReference)
                _references.Add((component, setting));
            else
                Try(line.Line, () => Set(component, setting));
        }
    }

    void Set(Component component, TemplateSetting setting)
    {
        var member = MemberOf(component, setting);
        member.Set(component, setting.Value(member.Type, library));
    }

    void SetReference(Component component, TemplateSetting setting)
    {
        var member = MemberOf(component, setting);
        if (!member.Type.IsArray)
        {
            member.Set(component, Referred(component, setting.Text, member.Type));
            return;
        }
        var type = member.Type.GetElementType()!;
        var names = setting.Text.Split(',');
        var all = Array.CreateInstance(type, names.Length);
        for (var i = 0; i < names.Length; i++)
            all.SetValue(Referred(component, names[i], type), i);
        member.Set(component, all);
    }

    /// <summary>"@Name/Child" is searched in the whole template, "@." is the component's own object, "@" the root.</summary>
    object Referred(Component component, string reference, Type type)
    {
        var path = reference.TrimStart('@');
        var slash = path.IndexOf('/');
        var first = slash < 0 ? path : path[..slash];
        var found = first switch
        {
            "." => component.Object,
            "" => roots[0],
            _ => Find(first),
        };
        if (slash >= 0)
            found = found?.Child(path[(slash + 1)..]);
        if (found is null)
            throw new FormatException($"there is no object \"{path}\"");
        if (type == typeof(SceneObject))
            return found;
        if (type == typeof(Place))
            return found.Place;
        return found.Components.FirstOrDefault(type.IsInstanceOfType)
            ?? throw new FormatException($"\"{path}\" has no {type.Name}");
    }

    SceneObject? Find(string name)
    {
        foreach (var root in roots)
        {
            if (root.Find(name) is { } found)
                return found;
        }
        return roots.FirstOrDefault(root => root.Name == name);
    }

    static Member MemberOf(Component component, TemplateSetting setting)
    {
        if (Members.Of(component.GetType()).TryGetValue(setting.Key, out var member))
            return member;
        var hint = setting.Text.Length == 0 ? " (a text with blanks needs quotes)" : "";
        throw new FormatException($"a {component.GetType().Name} has no \"{setting.Key}\"{hint}");
    }

    void Try(int line, Action action)
    {
        try
        {
            action();
        }
        catch (Exception exception) when (exception is not TemplateFault)
        {
            Template.Report(new TemplateFault(template.File, line, exception.Message));
        }
    }

    static void Switch(SceneObject made, bool isOn, string text)
    {
        if (text.Length > 0)
            throw new FormatException($"\"hidden\" and \"shown\" take no value, such as \"{text}\"");
        made.Active = isOn;
    }

    static Vector2 Pair(string text) => new(Numbers(text, 2, 2));

    /// <summary>Reads a list of numbers that must have one of two lengths.</summary>
    static float[] Numbers(string text, int few, int many)
    {
        var numbers = TextValues.Numbers(text);
        if (numbers.Length != few && numbers.Length != many)
            throw new FormatException(few == many ? $"{few} numbers needed" : $"{few} or {many} numbers needed");
        return numbers;
    }

    static void Put(Place place, float[] at)
    {
        place.AnchoredPosition = new Vector2(at[0], at[1]);
        if (at.Length > 2)
            place.LocalPosition = place.LocalPosition with { Z = at[2] };
    }

    static void Anchor(Place place, float[] at)
    {
        place.AnchorMin = new Vector2(at[0], at[1]);
        place.AnchorMax = at.Length > 2 ? new Vector2(at[2], at[3]) : place.AnchorMin;
    }

    static void Stretch(Place place, string text)
    {
        var margins = text.Length == 0 ? [0, 0, 0, 0] : Numbers(text, 4, 4);
        place.Stretch(margins[0], margins[1], margins[2], margins[3]);
    }

    static Vector3 Turn(float[] turn) => turn.Length == 1 ? new Vector3(0, 0, turn[0]) : new Vector3(turn);

    static Vector3 Scale(float[] scale) => scale.Length == 1 ? new Vector3(scale[0]) : new Vector3(scale);
}
