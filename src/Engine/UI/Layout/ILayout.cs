namespace Engine;

/// <summary>Gives the children of one place their rectangles.</summary>
public interface ILayout
{
    void Arrange();
}
