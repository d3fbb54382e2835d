namespace Lumo;

// The first draw, and whom the player takes along.
public sealed partial class TutorialManager
{
    static FooterController Footer => Home.FooterController;
    static CharacterDialog? CharacterList => Home.IsCharacaterDialogInit ? Scenes.Get<CharacterDialog>() : null;

    /// <summary>The gacha's scene goes on with this step.</summary>
    IEnumerator<Wait> LeadToGacha()
    {
        TutorialFunnel.Send(SequentialValue.TUTORIAL_20);
        yield return Start(ShowPage("tutorial_0100", "tutorial_0100"));
        TutorialFunnel.Send(SequentialValue.TUTORIAL_21);
        yield return Start(OpenCharacterList("Tutorial0100Dialog"));
        TutorialFunnel.Send(SequentialValue.TUTORIAL_22);
        // The server may refuse to name the boxes.
        while (!Home.IsLeaving)
        {
            yield return Start(GuideDialog.ShowButton("Tutorial0100Dialog", FindButtonInList));
            yield return Wait.While(static () => NetManager.Inst.IsLoading);
            yield return Wait.Frame;
        }
        TutorialFunnel.Send(SequentialValue.TUTORIAL_23);

        static SceneObject? FindButtonInList() => CharacterList is null ? null : Footer.ButtonRight.Object;
    }

    IEnumerator<Wait> TeachLeader()
    {
        yield return Start(LeadToChoice("tutorial_0110", SequentialValue.TUTORIAL_27, "Tutorial0111Dialog"));
        TutorialFunnel.Send(SequentialValue.TUTORIAL_29);
        yield return Start(GuideTo(Deed.MainSet, "Tutorial0112Dialog", static () => Details?.ButtonSetMain.Object));
    }

    IEnumerator<Wait> TeachCompanion()
    {
        yield return Start(LeadToChoice("tutorial_0120", SequentialValue.TUTORIAL_30, "Tutorial0120Dialog"));
        TutorialFunnel.Send(SequentialValue.TUTORIAL_32);
        yield return Start(GuideTo(Deed.SubSet, "Tutorial0121Dialog", static () => Details?.ButtonSetSub.Object));
        TutorialFunnel.Send(SequentialValue.TUTORIAL_33);
        yield return Start(ShowPage("tutorial_0120", "tutorial_0121", isFeast: true));
        EndFirstPart();
    }

    /// <summary>Has the player open somebody's details, from home or from a list that is open already.</summary>
    /// <param name="page">The page that says what for.</param>
    /// <param name="begun">How far the player has come with it. The choice itself is the next point.</param>
    IEnumerator<Wait> LeadToChoice(string page, SequentialValue begun, string hint)
    {
        TutorialFunnel.Send(begun);
        yield return Start(ShowPage(page, page));
        if (CharacterList is null)
        {
            TutorialFunnel.Send(begun);
            yield return Start(OpenCharacterList("Tutorial0110Dialog"));
        }
        TutorialFunnel.Send(begun + 1);
        using (new Busy(isSilent: true))
            yield return Wait.Until(static () => CharacterList is not null);
        ShowFirstChoice();
        yield return Start(
            GuideTo(Deed.CharacterSelect, hint, FindChoice, static () => CharacterList?.ScrollRect.Object)
        );
    }

    static CharacterDetailDialog? Details => Scenes.Get<CharacterDetailDialog>();

    static IEnumerator<Wait> OpenCharacterList(string hint) =>
        GuideDialog.ShowButton(hint, static () => Footer.ButtonRight.Object);

    /// <summary>Turns the list to the page of the first character that can be chosen: any but the leader.</summary>
    static void ShowFirstChoice()
    {
        if (Choices().FirstOrDefault() is { } first)
            CharacterList!.ScrollRect.SetPage(PageOf(first), isDirect: false);
    }

    /// <summary>
    /// An entry on the open page, rather a new face than the companion. If nobody there can be chosen, this is the whole
    /// list, which then turns to a page with somebody.
    /// </summary>
    static SceneObject? FindChoice()
    {
        if (CharacterList is not { } list)
            return null;
        var onPage = Choices().Where(entry => PageOf(entry) == list.ScrollRect.CurrentPage).ToList();
        if (onPage.Count == 0)
            ShowFirstChoice();
        return onPage.Find(static entry => entry.Name != $"Set{Data.SubCharacter?.ID}")
            ?? onPage.FirstOrDefault()
            ?? list.ScrollRect.Object;
    }

    /// <summary>The list's entries for all of the player's characters but the leader.</summary>
    static IEnumerable<SceneObject> Choices() =>
        Data
            .CharacterDataList.Where(static character => character != Data.MainCharacter)
            .Select(static character => CharacterList?.Object.Find($"Set{character.ID}"))
            .OfType<SceneObject>();

    static int PageOf(SceneObject entry) => entry.Parent!.Parent!.SiblingIndex;

    /// <summary>Home is built anew, with all that the guided part has kept from the player.</summary>
    static void EndFirstPart()
    {
        SequentialKpiData.Send(SequentialValue.TUTORIAL_E);
        var analytics = DorvKpiCollectApi.CreateApi();
        analytics.FlushEventData();
        analytics.SetUserState(1);
        Common.Inst.Attribution.OnTutorialClear();
        CharacterResourceManager.Inst.SaveAllResource();
        Common.Inst.IsFirstBackToHomeAfterTutorial = true;
        Home.NextScene(AppDefine.SceneName.Home, param: null, FadeSeconds, isStopBGM: false);
    }
}
