namespace Server.Features;

/// <summary>Hands presents over to a command's sender, and writes into the reply what that has changed.</summary>
sealed class Receipt(Call call)
{
    /// <summary>The client shows the bonus for as long.</summary>
    static readonly TimeSpan BonusTime = TimeSpan.FromHours(1);

    readonly HashSet<ObjectType> _given = [];

    PlayerRecord Player => call.Player;
    PresentRules Rules => call.Master.Presents;

    /// <summary>Whether the client can take a thing from a reply that has many presents in it.</summary>
    public static bool GoesInBulk(ObjectType type) =>
        type is not (ObjectType.Character or ObjectType.Furniture or ObjectType.Beg or ObjectType.Mystery);

    /// <summary>Takes as much of a present as goes at once, and tells what it was. None if the hearts are at their most.</summary>
    public Reward? TryTake(Present present)
    {
        var taken = present.Thing(Portion(present));
        if (taken.Amount == 0)
            return null;
        Player.Presents.Remove(present, taken.Amount);
        if (present.IsFriendsHeart && call.Now - present.When < BonusTime)
            Give(Reward.Coins(Rules.HeartBonus));
        if (present.Type == ObjectType.Beg)
            call.Friends.Find(present.Friend)?.Send(new() { Type = ObjectType.BegReply });
        return taken.Type switch
        {
            ObjectType.Beg or ObjectType.BegReply => GiveAsHearts(taken),
            ObjectType.Mystery => GiveCharacter(DrawGift()),
            ObjectType.Character => GiveCharacter(taken.Id),
            ObjectType.Furniture => GiveFurniture(taken),
            _ => Give(taken),
        };
    }

    /// <summary>Tells what has changed. The client takes the hearts from every reply, and the rest where it is there.</summary>
    public void AddBalances()
    {
        call.Reply.AddHearts(call);
        if (HasGiven(ObjectType.Opal))
            call.Reply.AddOpals(call);
        if (HasGiven(ObjectType.Coin))
            call.Reply.AddCoins(call);
        if (HasGiven(ObjectType.Item))
            call.Reply["ITEM_LIST"] = PlayerReplies.Items(call);
        if (HasGiven(ObjectType.Character))
            call.Reply["CHARACTER_LIST"] = Player.Characters.Select(call.Describe).ToArray();
    }

    bool HasGiven(ObjectType type) => _given.Contains(type);

    /// <summary>
    /// Hearts that don't fit stay in the box, but a friend who begs gets one all the same. Characters and furniture
    /// leave a bundle one by one.
    /// </summary>
    int Portion(Present present) =>
        present.Type is ObjectType.Heart or ObjectType.BegReply
            ? Math.Min(present.Amount, Hearts.Max - Player.Hearts.Count)
        : GoesInBulk(present.Type) ? present.Amount
        : 1;

    Reward Give(Reward thing)
    {
        Player.Receive(thing, call.Master, call.Now);
        _given.Add(thing.Type);
        return thing;
    }

    Reward GiveAsHearts(Reward taken)
    {
        Give(new() { Type = ObjectType.Heart, Amount = taken.Amount });
        return taken;
    }

    Reward GiveCharacter(int id)
    {
        if (!CanUse(id))
            return GiveCoinsInstead(call.Master.Characters[id].Name);
        call.Reply[Player.Find(id) is null ? "NEW_CHARACTER" : "ADD_EXP_CHARACTER"] = id;
        return Give(Reward.Character(id));
    }

    Reward GiveFurniture(Reward piece)
    {
        if (!Player.HasUseFor(piece, call.Master))
            return GiveCoinsInstead(call.Master.NameOf(piece));
        Give(piece);
        call.Reply["NEW_FURNITURE"] = FurnitureReplies.Piece(call, call.Master.Furniture[piece.Id]);
        return piece;
    }

    /// <summary>Gives coins in place of a thing that is of no more use.</summary>
    Reward GiveCoinsInstead(string name)
    {
        call.Reply["FORCED_CHANGE"] = $"{name}のかわりに\nコイン";
        return Give(Reward.Coins(Rules.Consolation));
    }

    /// <summary>A gift holds a character that is of use to the player, as long as there is one.</summary>
    int DrawGift()
    {
        var choice = Array.FindAll(Rules.GiftCharacters, CanUse) is [_, ..] useful ? useful : Rules.GiftCharacters;
        return call.Pick(choice);
    }

    bool CanUse(int character) => Player.HasUseFor(Reward.Character(character), call.Master);
}
