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

    /// <summary>The way to the gacha led through the list, and the new face comes back into it.</summary>
    IEnumerator<Wait> TeachLeader()
    {
        using (new Busy(isSilent: true))
        {
            Footer.OnCharacterButton();
            yield return Wait.Until(static () => CharacterList is not null);
        }
        yield return Start(LeadToNewcomer("tutorial_0110", SequentialValue.TUTORIAL_27, "Tutorial0111Dialog"));
        TutorialFunnel.Send(SequentialValue.TUTORIAL_29);
        yield return Start(GuideTo(Deed.MainSet, "Tutorial0112Dialog", static () => Details?.ButtonSetMain.Object));
    }

    IEnumerator<Wait> TeachCompanion()
    {
        // The choice itself ends the guided part, whatever becomes of the rest of this.
        Common.Inst.IsFirstBackToHomeAfterTutorial = true;
        yield return Start(LeadToNewcomer("tutorial_0120", SequentialValue.TUTORIAL_30, "Tutorial0120Dialog"));
        TutorialFunnel.Send(SequentialValue.TUTORIAL_32);
        yield return Start(GuideTo(Deed.SubSet, "Tutorial0121Dialog", static () => Details?.ButtonSetSub.Object));
        TutorialFunnel.Send(SequentialValue.TUTORIAL_33);
        yield return Start(ShowPage("tutorial_0120", "tutorial_0121", isFeast: true));
        EndFirstPart();
    }

    /// <summary>Has the player open somebody's details, from home or from a list that is open already.</summary>
    /// <param name="page">The page that says what for.</param>
    /// <param name="begun">How far the player has come with it. The choice itself is the next point.</param>
    IEnumerator<Wait> LeadToNewcomer(string page, SequentialValue begun, string hint)
    {
        TutorialFunnel.Send(begun);
        yield return Start(ShowPage(page, page));
        if (CharacterList is null)
        {
            TutorialFunnel.Send(begun);
            yield return Start(OpenCharacterList("Tutorial0110Dialog"));
        }
        TutorialFunnel.Send(begun + 1);
        yield return Start(GuideTo(Deed.CharacterSelect, hint, FindNewcomer));
    }

    static CharacterDetailDialog? Details => Scenes.Get<CharacterDetailDialog>();

    static IEnumerator<Wait> OpenCharacterList(string hint) =>
        GuideDialog.ShowButton(hint, static () => Footer.ButtonRight.Object);

    /// <summary>
    /// The list's entry for somebody who is neither leader nor companion yet, on whose page the list is kept. The first
    /// draw has brought a new face, so there is always one.
    /// </summary>
    static SceneObject? FindNewcomer()
    {
        var newcomer = Data.CharacterDataList.Find(static character =>
            character != Data.MainCharacter && character != Data.SubCharacter
        );
        if (CharacterList is not { } list || list.Object.Find($"Set{newcomer?.ID}") is not { } entry)
            return null;
        var page = entry.Parent!.Parent!.SiblingIndex;
        if (list.ScrollRect.CurrentPage != page)
            list.ScrollRect.SetPage(page, isDirect: false);
        return entry;
    }

    /// <summary>Home is built anew, with all that the guided part has kept from the player.</summary>
    static void EndFirstPart()
    {
        SequentialKpiData.Send(SequentialValue.TUTORIAL_E);
        var analytics = DorvKpiCollectApi.CreateApi();
        analytics.FlushEventData();
        analytics.SetUserState(1);
        Common.Inst.Attribution.OnTutorialClear();
        CharacterResourceManager.Inst.SaveAllResource();
        Home.NextScene(AppDefine.SceneName.Home, param: null, FadeSeconds, isStopBGM: false);
    }
}
