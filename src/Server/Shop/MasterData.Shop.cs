/*
 * Reads shop.json on the first use of Shop and keeps the result, after checking each offer's bonus
 * against its amount and each currency's list for repeated ids or codes.
 */
namespace Server.Master;

public sealed partial class MasterData
{
    public Shop Shop => field ??= ReadShop();

    Shop ReadShop()
    {
        var file = Open<Shop>("shop.json");
        file.CheckAll<Offer>(offer => offer.Bonus <= offer.Amount, ".bonus", "the bonus is a part of the amount");
        CheckDistinct(file.Content.Opals, ".opals");
        CheckDistinct(file.Content.Coins, ".coins");
        CheckDistinct(file.Content.Hearts, ".hearts");
        return file.Content;

        // Compares each offer with those before it, so a clash is reported at the later one: if
        // opals 0 and 2 share a code, the path is ".opals[2].id".
        void CheckDistinct(Offer[] offers, string path)
        {
            foreach (var (index, offer) in offers.Index())
                file.Check(
                    offers.Take(index).All(other => other.Id != offer.Id && other.Code != offer.Code),
                    $"{path}[{index}].id",
                    "another offer has this number or code"
                );
        }
    }
}
