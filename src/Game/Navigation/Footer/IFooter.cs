namespace Lumo;

/// <summary>The buttons at the foot of a scene, which its dialogs borrow. Home has a footer, and so has the gacha.</summary>
public interface IFooter
{
    /// <summary>The footer of the present scene; none if the scene has none, or hasn't built it yet.</summary>
    static IFooter? Current => Scenes.Get<IFooter>() is { IsSetUp: true } footer ? footer : null;

    bool IsSetUp => true;

    FooterButton ButtonCenter { get; }
    FooterButton ButtonLeft { get; }
    FooterButton? ButtonRight => null;

    /// <summary>Lowers all buttons behind the dialogs; the new dialog raises those that it claims.</summary>
    void BeforeOpenDialog();

    void AfterCloseDialog();
}
