namespace Server.Features;

/// <summary>The present box.</summary>
public sealed class PresentController
{
    static readonly ResultCode NoSuchPresent = new(1601);
    static readonly ResultCode OnlyOneByOne = new(1602);
    static readonly ResultCode HeartsAreFull = new(1603);

    public static void Index(Call call) => call.Reply.AddPresents(call);

    public static void Receive(Call call, int manageId)
    {
        var present = call.Player.Presents.Waiting.Find(present => present.Id == manageId)
            ?? throw new CommandFailure(NoSuchPresent, "プレゼントが見つかりません\nタイトルに戻ります");
        var receipt = new Receipt(call);
        var thing = receipt.TryTake(present) ?? throw TooManyHearts();
        call.Report(Condition.PresentReceived);
        call.Reply["RECEIVE_PRESENT_DATA"] = PresentReplies.Row(call, present, thing);
        call.Reply["RECEIVE_NAME"] = PresentReplies.NameOf(call, thing);
        if (thing.Type == ObjectType.Sweets)
            call.Reply["SWEETS"] = SweetsReplies.Sweet(call, call.Master.Sweets[thing.Id]);
        receipt.AddBalances();
        call.Reply.AddPresents(call);
    }

    /// <summary>Takes all that needs no answer and no dialog of its own. The rest stays in the box.</summary>
    public static void ReceiveAll(Call call)
    {
        var box = call.Player.Presents;
        var presents = box.Waiting.FindAll(present => Receipt.GoesInBulk(present.Type));
        if (presents.Count == 0)
            throw new CommandFailure(OnlyOneByOne, "残りのプレゼントは\nひとつずつ受け取ってね");
        var receipt = new Receipt(call);
        var received = presents.ConvertAll(receipt.TryTake).Count(thing => thing is not null);
        if (received == 0)
            throw TooManyHearts();
        call.Report(Condition.PresentReceived, received);
        call.Reply["SWEETS_LIST"] = SweetsReplies.All(call);
        receipt.AddBalances();
        call.Reply.AddPresents(call);
    }

    static CommandFailure TooManyHearts() => new(HeartsAreFull, "ハートがいっぱいで\nこれ以上受け取れません");
}
