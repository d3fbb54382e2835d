using System.Numerics;

namespace Game.Tests;

// What there is to do at home. Each deed begins in the room, may end anywhere, and says whether there was anything to do.
sealed partial class Life
{
    const int TutorialStepAfterRoom = 140;
    const int Candy = 1;

    Func<bool>[] Deeds =>
        [
            Stroke,
            GiveCandy,
            Draw,
            ChangeLeader,
            ReleaseCap,
            RaiseSkill,
            BuyFurniture,
            EditRoom,
            SendHearts,
            VisitFriend,
            SendGift,
            InviteFriend,
            JoinEvent,
            StartPanels,
            LearnLesson,
            Battle,
        ];

    /// <summary>Once a day the leader brings something, as soon as no friend's gift is in the way.</summary>
    void TakeGift()
    {
        if (Data is not { UserGift.Recieve: 0, MysteryGiftNum: 0 })
            return;
        Game.WaitFor("ImageGift");
        GoBack();
    }

    bool ReceivePresents()
    {
        if (Data.User.MailNum == 0)
            return false;
        Tap("ButtonPresent");
        Game.WaitFor("PresentScrollView");
        Look();
        if (TryTap("ButtonReceiveAll"))
        {
            Tap("ButtonYes");
            Look();
            CloseDialogs(left: 1);
        }
        for (var waiting = int.MaxValue; Data.User.MailNum < waiting && TryTap("ButtonReceive"); )
        {
            waiting = Data.User.MailNum;
            Tap("ButtonYes");
            Look(3);
            CloseDialogs(left: 1);
        }
        return true;
    }

    bool Stroke()
    {
        var intimacy = Game.Stored.Characters.Sum(static character => character.Intimacy);
        LivingRoom.Rub(LivingRoom.First, reach: 40, framesPerWay: 4);
        Look(3);
        return Game.Stored.Characters.Sum(static character => character.Intimacy) > intimacy;
    }

    bool GiveCandy()
    {
        var left = Game.Stored.Sweets[Candy];
        if (left == 0)
            return false;
        // The tray stays open when somebody has had enough.
        if (TestGame.Find("candy") is null)
            Tap("ButtonSweets");
        Look();
        var candy = PointOf(Game.Find<SphereCollider>("candy"));
        Input.Press(candy);
        Frames(2);
        // Who is busy notices the candy only when it moves once more.
        for (var moves = 0; moves < 20 && !LivingRoom.First.isAbleToEatSweets; moves++)
            LivingRoom.Slide(candy, Screen.Size / 2, frames: 60);
        Input.Release(LivingRoom.PointOf(LivingRoom.First));
        Look(3);
        return Game.Stored.Sweets[Candy] < left;
    }

    /// <summary>A friend's gift, which is thanked for with a heart. While it lies in the room, nothing else there can be touched.</summary>
    bool OpenParcel()
    {
        if (TestGame.Find("MysteryGift") is not { } parcel)
            return false;
        ShownObject.Touch(PointOf(parcel.Need<BoxCollider>()));
        Look(3);
        if (TryTap("ButtonHeart"))
            Tap("ButtonYes");
        Look(2);
        return true;
    }

    /// <summary>Draws with tickets, and with half of the coins, now from this box first and now from that.</summary>
    bool Draw()
    {
        Game.EnterGacha();
        Look(2);
        for (var turns = _whims.Next(3); turns > 0 && TryTap("ButtonSwitchR"); turns--)
            Look(2);
        var (owned, budget) = (CountCopies(), Coins / 2);
        for (var boxes = 0; boxes < 3; boxes++)
        {
            while (TryPay(budget + _told))
            {
                Game.DrawAndSkip();
                Look(3);
                CloseDialogs();
                Look();
            }
            if (!TryTap("ButtonSwitchR"))
                break;
            Look(2);
        }
        return CountCopies() > owned;

        int CountCopies() => Game.Stored.Characters.Sum(static character => 1 + character.SkillExp);
    }

    /// <summary>Asks for a draw if it costs a ticket, or no more than this.</summary>
    bool TryPay(int maxCoins)
    {
        // A small number counts the tickets.
        var price = ReadNumber("ButtonGacha/Amount") is >= 100 and var coins ? coins : 0;
        if (price > maxCoins)
            return false;
        Tap("ButtonGacha");
        Look();
        // An empty box congratulates instead of asking.
        if (!TestGame.CanTouch("ButtonYes"))
            return false;
        _told -= price;
        return true;
    }

    bool ChangeLeader()
    {
        var resting = Data.CharacterDataList.Select(static character => character.ID);
        int[] choice = [.. resting.Except([Data.MainCharacter!.ID, Data.SubCharacter!.ID])];
        if (choice.Length == 0)
            return false;
        var chosen = choice[_whims.Next(choice.Length)];
        Game.OpenList();
        Game.OpenDetail(chosen);
        Tap("ButtonSetMain");
        Game.WaitForText("リーダーに設定しました");
        return Game.Stored.Leader == chosen;
    }

    bool ReleaseCap()
    {
        OpenDetailOfMostGrown();
        if (!TryTap("ButtonReleaseLV"))
            return false;
        Game.WaitFor("TextLVNext");
        var price = ReadNumber("Price/TextCoin");
        if (price > Coins)
            return false;
        _told -= price;
        Tap("ButtonYes");
        Game.WaitForText("レベル開放しました");
        return true;
    }

    bool RaiseSkill()
    {
        OpenDetailOfMostGrown();
        if (!TryTap("ButtonReinforce"))
            return false;
        Look();
        if (!TryTap("ButtonIncrement"))
            return false;
        Tap("ButtonYes");
        Game.WaitFor("Finish");
        return true;
    }

    void OpenDetailOfMostGrown()
    {
        Game.OpenList();
        Game.OpenDetail(Data.CharacterDataList.MaxBy(static character => character.EXP)!.ID);
        Look();
    }

    /// <summary>The first set that is not sold out, which moves into the room at once.</summary>
    bool BuyFurniture()
    {
        if (!OpenEditor())
            return false;
        Tap("ButtonRight");
        Look(2);
        Tap("ButtonRight");
        Look(2);
        var offer = Scenes
            .ListShown()
            .Find(static thing => thing.Name.StartsWith("Offer6") && !thing.Need("SoldOut").Active);
        if (offer is null || ReadNumber($"{offer.Name}/TextPrice") is var price && price > Coins)
            return false;
        _told -= price;
        for (; !TestGame.CanTouch(offer.Name); Look())
            Tap("ButtonFurnitureIncrement");
        Tap(offer.Name);
        Tap("DialogRoot3/ButtonBuy");
        Look();
        Tap("ButtonYes");
        Look();
        CloseDialogs(left: 3);
        return true;
    }

    bool EditRoom()
    {
        if (!OpenEditor())
            return false;
        var places = RoomEditorTests.Points.Values;
        ShownObject.Touch(places.ElementAt(_whims.Next(places.Count)));
        Look();
        var before = Game.Stored.Rooms[0];
        TryTap(static thing => thing.Name.StartsWith("Button5"));
        Look();
        Tap("ButtonCenter");
        Game.WaitForText("ルーム選択中");
        Look();
        Tap("ButtonCenter");
        Look(2);
        return !Game.Stored.Rooms[0].SequenceEqual(before);
    }

    bool OpenEditor()
    {
        if (!TryTap("ButtonFurniture"))
            return false;
        Game.WaitForText("ルーム選択中");
        Look();
        return true;
    }

    bool SendHearts()
    {
        OpenRanking();
        var sent = 0;
        while (sent < 3 && TryTap("ButtonHeart"))
        {
            Tap("ButtonYes");
            Game.WaitForText("ハートを送りました");
            Look();
            CloseDialogs();
            sent++;
        }
        return sent > 0;
    }

    bool VisitFriend()
    {
        GoToFriend();
        Stroke();
        return true;
    }

    bool SendGift()
    {
        var (opals, price) = (Data.UserFirstCoin.Total, TestGame.Tables.Room.MysteryGiftPrice);
        if (opals < 2 * price)
            return false;
        GoToFriend();
        Tap("ButtonRight");
        Tap("SendButton");
        Look();
        if (!TryTap("ButtonYes"))
            return false;
        Look(2);
        return Game.Stored.Opals.Total == opals - price;
    }

    void GoToFriend()
    {
        OpenRanking();
        // The player's own row leads elsewhere.
        do
        {
            CloseDialogs();
            TryTap(static thing => thing.Get<RankingInfo>() is not null);
            Look();
        } while (!TryTap("VisitButton"));
        FramesUntil(static () =>
            Home.GetDisplayMode() == AppDefine.DisplayMode.FRIEND_ROOM && DialogManager.Inst.CurrentDialogNum == 0
        );
        Look(2);
    }

    void OpenRanking()
    {
        Tap("ButtonPull");
        Look(1.5f);
        CloseDialogs();
        // The board may only slide in now, and nobody aims at a heart that moves.
        Look();
    }

    /// <summary>A guest has to link an account first, and comes home with all progress.</summary>
    bool InviteFriend()
    {
        OpenRanking();
        Tap("ButtonInvite/Button");
        Look();
        if (DorvAuthApi.IsGuest)
        {
            Tap("ButtonYes");
            Tap("ButtonOk");
            GoHome();
            return false;
        }
        if (!TryTap("ButtonInvite"))
            return false;
        Tap("Window/ButtonInvite");
        Game.WaitForText($"× {TestGame.Tables.Invitations.Coins}");
        return true;
    }

    /// <summary>Hearts come back by themselves; who has an account can also beg friends for some.</summary>
    void WaitForHeart()
    {
        if (Data.User.AP > 0)
            return;
        if (!DorvAuthApi.IsGuest)
            Do(Beg);
        FreshStart.SetDate(Time.Date.AddHours(1));
    }

    bool Beg()
    {
        Tap("ButtonBuyAP");
        Look();
        if (!TryTap("ButtonBeg"))
            return false;
        Look();
        while (TryTap("ButtonBeg"))
        {
            Tap("ButtonYes");
            Game.WaitForText("ハートをおねだりしました！");
            Look();
            CloseDialogs(left: 2);
        }
        return true;
    }

    static Vector2 PointOf(Collider collider)
    {
        var seen = RoomController.Inst!.RoomCamera.ToScreen(collider.Object.Place.ToWorldPoint(collider.Center));
        return new Vector2(seen.X, seen.Y);
    }
}
