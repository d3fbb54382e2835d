using State = Lumo.CharacterController.State;

namespace Lumo;

/// <summary>
/// A developer's panel at home: smooths the room's edges, and sends its characters into a chosen state. It exists only
/// in a developer's world.
/// </summary>
public sealed class RoomDebugTest : Component
{
    /// <summary>The entry after the four strengths of smoothing.</summary>
    const int SmoothingOff = 4;

    static readonly State[] Offered =
    [
        State.WALK,
        State.RUN,
        State.STAND,
        State.SIT,
        State.SLEEP,
        State.JOY,
        State.DANCE,
    ];

    public SceneObject DebugScreen { get; set; } = null!;
    public DropDown AntialiasingOption { get; set; } = null!;

    /// <summary>For the room's two characters and the visitor.</summary>
    public DropDown[] StateOptions { get; set; } = [];

    public void OnClickDebugButton()
    {
        DebugScreen.Active = !DebugScreen.Active;
        if (DebugScreen.Active)
            SetOptions();
    }

    protected override void OnCreate()
    {
        if (!SharedSettings.Current.Developer)
        {
            Object.Destroy();
            return;
        }
        AntialiasingOption.Selected = SmoothingOff;
        AntialiasingOption.Changed.Add(static entry =>
            RoomController.Inst?.RoomCamera.Smoothing = entry == SmoothingOff ? 0 : entry + 1
        );
        foreach (var (index, list) in StateOptions.Index())
            list.Changed.Add(entry => SetNextState(CharacterAt(index), entry));
    }

    static CharacterController? CharacterAt(int index)
    {
        var models = CharacterResourceManager.Inst;
        CharacterResource?[] inRoom =
        [
            models.RoomCharcter1,
            models.RoomCharcter2,
            Common.Inst.Data.VisitorID == 0 ? null : models.FriendCharacter,
        ];
        return inRoom[index]?.Object.OrNone()?.Get<CharacterController>();
    }

    /// <summary>A list's first entry only tells the state in which the character was when the panel opened.</summary>
    static void SetNextState(CharacterController? character, int entry)
    {
        if (entry > 0 && character is { Object.IsShown: true, Interrupting: false })
            character.RestartStateTransitionWithSpecifcState(Offered[entry - 1]);
    }

    void SetOptions()
    {
        foreach (var (index, list) in StateOptions.Index())
        {
            var character = CharacterAt(index);
            list.Interactable = character is not null;
            if (character is null)
                continue;
            list.Options = [$"{character.CurrentState}", .. Offered.Select(static state => $"{state}")];
            list.Selected = 0;
        }
    }
}
