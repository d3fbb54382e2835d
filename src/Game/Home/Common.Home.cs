namespace Lumo;

public sealed partial class Common
{
    /// <summary>The characters in the room have said hello since the app started.</summary>
    public bool IsCharacterLoginGreetingFinished { get; set; }

    /// <summary>The next arrival at home is the first without the tutorial.</summary>
    public bool IsFirstBackToHomeAfterTutorial { get; set; }

    /// <summary>Has home begin anew for a new day, unless the player isn't there or is on the way to another scene.</summary>
    IEnumerator<Wait> ReloadHome()
    {
        if (HomeManager.Inst is not { IsLeaving: false } home || IsResumeIgnored)
            yield break;
        home.BeginLeaving();
        // Whoever was furnishing would find the work of last night gone.
        yield return Start(RoomSelectDialog.KeepOpenEdit());
        // The dialogs give back, or send, what they hold.
        yield return DialogManager.DeleteDialogAll();
        // Some refusals of what they have sent lead to the title by themselves.
        if (SceneChanger.IsLoading)
            yield break;
        CharacterResourceManager.SaveAllResource();
        home.NextScene(AppDefine.SceneName.Home, param: null, fadeTime: 0.5f, isStopBGM: false);
    }
}
