namespace Engine;

sealed record TemplateComponent(string Type, int Line, List<TemplateSetting> Settings);
