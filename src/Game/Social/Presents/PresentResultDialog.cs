using System.Numerics;
using static Lumo.ResourceManager;

namespace Lumo;

/// <summary>Tells what was received: each thing pops up on a card, and money and hearts fly on to the header.</summary>
public sealed class PresentResultDialog : BaseDialog
{
    const string PATH = "Screens/Present/Dialogs/PresentResultDialog";
    const string OpenSound = "se_present_open";
    const string CardSound = "se_present_card";
    const string ArrivalSound = "se_present_arrive";

    const int Columns = 4;
    const float CardSide = 142;

    /// <summary>The template has room for one row of cards that are this much enlarged. Few cards grow to fill it.</summary>
    const float LargeCard = 1.6f;

    /// <summary>Seconds until the first card, from one card to the next, and from the last one to the flights.</summary>
    const float FirstCard = 0.25f;
    const float NextCard = 0.09f;
    const float FlightPause = 0.55f;

    /// <summary>Seconds that the first coin is on its way.</summary>
    const float FlightTime = 0.85f;
    const int MostFlying = 8;

    static readonly Dictionary<int, (string Effect, string HeaderPart)> Flights = new()
    {
        [ObjectType.FirstCoin] = ("Screens/Present/FlyingOpals", "IconOpal"),
        [ObjectType.SecondCoin] = ("Effects/FlyingCoins", "IconCoin"),
        [ObjectType.AP] = ("Effects/FlyingHearts", "ImageHeartRed3"),
    };

    public SceneObject Cards { get; set; } = null!;
    public Template Card { get; set; } = null!;

    static HeaderController Header => HomeManager.Inst!.HeaderController;

    public static void PreloadSounds() => SoundManager.Inst.PreloadForScene(OpenSound, CardSound, ArrivalSound);

    public static void PlayOpenSound() => SoundManager.Inst.PlaySE(OpenSound);

    /// <summary>The header, which has just been refreshed, counts as the prizes arrive there.</summary>
    public static Prompt Tell(string text, Prize[] prizes)
    {
        Header.CountLater(FirstCard + prizes.Length * NextCard + FlightPause + FlightTime);
        return Prompt.Open(
            DialogManager.DialogType.OK,
            new(DialogSize.AUTO) { Content = text, OnInit = dialog => ((PresentResultDialog)dialog).Show(prizes) },
            PATH
        );
    }

    static void Fly(Prize prize, SceneObject card)
    {
        if (!Flights.TryGetValue(prize.ObjectType, out var way))
            return;
        var counter = Header.Object.Need(way.HeaderPart);
        var flight = Flight.Play(way.Effect, from: card, to: counter, Math.Min(prize.Amount, MostFlying));
        flight.Arrived.Add(static _ => SoundManager.Inst.PlaySE(ArrivalSound));
    }

    void Show(Prize[] prizes)
    {
        var rows = prizes.Chunk(Columns).ToArray();
        var scale = Math.Clamp((float)Columns / prizes.Length, 1, LargeCard);
        _window.Place.Size += new Vector2(0, Math.Max(rows.Length * scale - LargeCard, 0) * CardSide);
        List<(Prize, SceneObject)> cards = [];
        foreach (var (y, row) in rows.Index())
        foreach (var (x, prize) in row.Index())
            cards.Add(
                (prize, MakeCard(prize, new Vector2(x - (row.Length - 1) / 2f, (rows.Length - 1) / 2f - y), scale))
            );
        Start(Reveal(cards));
    }

    /// <param name="cell">In cards, from the middle.</param>
    SceneObject MakeCard(Prize prize, Vector2 cell, float scale)
    {
        var card = Card.Create(Cards);
        card.Place.AnchoredPosition = cell * CardSide * scale;
        card.Place.LocalScale = new Vector3(scale);
        card.Need<PrizePicture>("Icon").Show(prize.ObjectType, prize.ObjectID);
        card.Need<Label>("Amount").Text = $"×{prize.Amount:N0}";
        card.Hide();
        return card;
    }

    IEnumerator<Wait> Reveal(List<(Prize Prize, SceneObject Card)> cards)
    {
        PlayOpenSound();
        yield return Wait.RealSeconds(FirstCard);
        foreach (var (_, card) in cards)
        {
            card.Show();
            SoundManager.Inst.PlaySE(CardSound);
            yield return Wait.RealSeconds(NextCard);
        }
        yield return Wait.RealSeconds(FlightPause);
        cards.ForEach(static shown => Fly(shown.Prize, shown.Card));
    }
}
