namespace Lumo;

public sealed partial class RoomController
{
    static readonly TimeSpan GreetingInterval = TimeSpan.FromMinutes(5);

    /// <summary>A character this far in front is busy with the player, and doesn't greet.</summary>
    const float GreetingFrontZ = -35;

    /// <summary>How often a stranger passes by after a greeting, and how many seconds later.</summary>
    const int StrangerPercent = 50;
    const float StrangerDelay = 5;

    /// <summary>The server's time when the room was set up, and the game time since then.</summary>
    DateTime _greetingTime;
    CharacterController? _unknownVisitor;
    Routine? _strangerComing;

    /// <summary>Lets one of the gacha's featured characters pass by and greet, unless one is there or on its way.</summary>
    public Routine ShowUnknownVisitor() =>
        _strangerComing is { HasEnded: false } ? _strangerComing : _strangerComing = Start(BringStranger());

    void RunGreetingTimer()
    {
        _greetingTime = _greetingTime.AddSeconds(Time.Delta);
        if (_greetingTime - Data.LastGreetingTime <= GreetingInterval)
            return;
        if (!Data.User.IsPastIntro || Data.UserGift.Recieve == 0 || !IsRoomInFront)
            return;
        foreach (var character in Characters.Residents)
        {
            if (character.Place.Position.Z > GreetingFrontZ)
                character.Interrupt(CharacterState.Interrupts.GREETING);
        }
        if (Luck.Rules.Next(100) < StrangerPercent)
            ShowUnknownVisitor();
        Data.LastGreetingTime = _greetingTime;
    }

    IEnumerator<Wait> BringStranger()
    {
        var resources = CharacterResourceManager.Inst;
        if (_unknownVisitor.Exists() || resources.FeatureCharacter.Exists() || !_giftPresented)
            yield break;
        yield return Wait.Seconds(StrangerDelay);
        var featured = Data.FeatureCharacterIDList;
        if (!IsRoomInFront || featured.Count == 0)
            yield break;
        var id = featured[Luck.Rules.Next(featured.Count)];
        yield return resources.LoadCharacter(id, WelcomeStranger, isShowLoadingIcon: false);
    }

    /// <summary>The load may end when another screen has come, or another scene.</summary>
    void WelcomeStranger(CharacterResource resource)
    {
        if (resource.Object.OrNone() is not { } model)
            return;
        if (IsGone || !IsRoomInFront)
        {
            model.Destroy();
            return;
        }
        // In the room's tree the model ends with the scene.
        model.SetParent(Object, keepWorld: true);
        model.SetLayer(Layer.Room);
        model.Show();
        CharacterResourceManager.Inst.FeatureCharacter = model;
        _unknownVisitor = model.Need<CharacterController>();
        _unknownVisitor.CharacterType = CharacterController.Type.UNKKNOW_VISITOR;
        _unknownVisitor.CharacterPersonality = 1;
        _unknownVisitor.StartStateTransition();
        _unknownVisitor.Interrupt(CharacterState.Interrupts.VISIT);
    }

    void DismissStranger()
    {
        _unknownVisitor.OrNone()?.Object.Destroy();
        _unknownVisitor = null;
    }
}
