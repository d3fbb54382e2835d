using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>Something to give. The id tells which character, furniture, item or sweets.</summary>
public sealed class Reward
{
    public required ObjectType Type { get; init; }

    [Range(0, 99_999)]
    public int Id { get; init; }

    [Range(1, 1_000_000)]
    public int Amount { get; init; } = 1;

    public static Reward Coins(int amount) => new() { Type = ObjectType.Coin, Amount = amount };

    public static Reward Opals(int amount) => new() { Type = ObjectType.Opal, Amount = amount };

    public static Reward Character(int id) => new() { Type = ObjectType.Character, Id = id };

    public static Reward Furniture(int id) => new() { Type = ObjectType.Furniture, Id = id };

    /// <summary>The three keys by which the client names a thing, in a new map that the caller may add to.</summary>
    public Reply AsReply() =>
        new()
        {
            ["OBJECT_TYPE"] = (int)Type,
            ["OBJECT_ID"] = Id,
            ["AMOUNT"] = Amount,
        };
}
