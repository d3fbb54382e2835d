namespace Engine;

/// <summary>One object line of a template, with the component lines and objects below it.</summary>
sealed class TemplateNode(string name, int line)
{
    public string Name { get; } = name;

    public int Line { get; } = line;

    /// <summary>The template that this object builds on.</summary>
    public string? Base { get; set; }

    public List<TemplateSetting> Settings { get; } = [];

    public List<TemplateComponent> Components { get; } = [];

    public List<TemplateNode> Children { get; } = [];
}
