using System.Numerics;

namespace Lumo;

/// <summary>The bar at the bottom of home, whose buttons also lead back from its dialogs.</summary>
public sealed partial class FooterController : Component, IFooter
{
    public static readonly Vector2 BUTTON_POS_FOODER_CENTER = new(0, 100);
    public static readonly Vector2 BUTTON_POS_FOODER_LEFT = new(-240, 96);
    public static readonly Vector2 BUTTON_POS_FOODER_RIGHT = new(240, 96);

    FooterButton[] _buttons = [];

    public FooterButton ButtonCenter => _buttons[0];
    public FooterButton ButtonLeft => _buttons[1];
    public FooterButton ButtonRight => _buttons[2];
    public SceneObject ButtonFurniture { get; set; } = null!;

    public int ButtonSortingOrder => AppDefine.SortOrder.ACTIVE_BUTTON;
    public int InactiveSortingOrder => AppDefine.SortOrder.INACTIVE_BUTTON;

    /// <summary>False until <see cref="Setup"/> has built the buttons.</summary>
    public bool IsSetUp => _buttons.Length > 0;

    static HomeManager Home => HomeManager.Inst!;
    static DataAdapter Data => Common.Inst.Data;

    /// <summary>Brings the side buttons' badges up to date.</summary>
    public void UpdateButtonImage()
    {
        ButtonRight.UpdateImage();
        ButtonLeft.UpdateImage();
    }

    public void BeforeOpenDialog() => Array.ForEach(_buttons, static button => button.ResetSortOrder());

    public void AfterCloseDialog() => Array.ForEach(_buttons, static button => button.ReinStateSortOrder());

    /// <summary>Puts every button back on the entry that it has in the room.</summary>
    public void RemoveAll() => Array.ForEach(_buttons, static button => button.RemoveAll());

    /// <summary>
    /// Deletes all dialogs, and takes everything off the buttons. That comes first, since a popup of the start-up may open
    /// while the others close, and needs its way out.
    /// </summary>
    public IEnumerator<Wait> CloseAllDialogs()
    {
        RemoveAll();
        yield return DialogManager.Inst.DeleteDialogAll();
        AfterCloseDialog();
    }

    /// <summary>The furniture button is there only in the player's room, from the level that opens the editor.</summary>
    public void ChangeDisplayMode(AppDefine.DisplayMode displayMode) =>
        ButtonFurniture.Active =
            displayMode == AppDefine.DisplayMode.ROOM && Data.User.LV >= AppDefine.LV_SYSTEM_RELEASE_NOTICE_ROOM;

    FooterButton Build(string name, Vector2 position, string sprite, Action action)
    {
        var button = new FooterButton(Object, name, position);
        button.Add(sprite, InactiveSortingOrder, action);
        return button;
    }
}
