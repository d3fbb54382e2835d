namespace Engine;

/// <summary>Letters that stand side by side.</summary>
/// <param name="Width">Without the blanks at the end.</param>
/// <param name="Size">The size of its largest letter.</param>
readonly record struct TextLine(int First, int Count, float Width, float Size);
