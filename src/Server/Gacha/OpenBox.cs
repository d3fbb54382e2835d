namespace Server.Features;

/// <summary>A box that is on offer now, as the sender has left it. Nothing is stored until a character is drawn.</summary>
sealed class OpenBox
{
    /// <summary>Each round's pickup box has an id of its own from here on, so that it begins full.</summary>
    const int FirstPickupId = 1000;

    /// <summary>The pickup box is open from this week of a round until the round ends.</summary>
    const int PickupOpensAt = 2;

    readonly Call _call;
    readonly GachaBox _state;

    OpenBox(Call call, int id, GachaLineup lineup)
    {
        (_call, Lineup) = (call, lineup);
        _state = call.Player.GachaBoxes.Find(stored => stored.Box == id) ?? new() { Box = id };
        // An empty box is filled again on the next Monday.
        if (id < FirstPickupId && Quantity == 0 && _state.Week < Calendar.WeekOf(call.Now))
            _state = new() { Box = id };
    }

    public int Id => _state.Box;

    public GachaLineup Lineup { get; }

    /// <summary>How many characters are left in all.</summary>
    public int Quantity => Lineup.Copies.Keys.Sum(LeftOf);

    public static IEnumerable<OpenBox> All(Call call)
    {
        var (gacha, week) = (call.Master.Gacha, Calendar.WeekOf(call.Now));
        foreach (var (index, lineup) in gacha.Boxes.Index())
            yield return new(call, index + 1, lineup);
        if (Calendar.PlaceInRound(week) >= PickupOpensAt)
            yield return new(call, FirstPickupId + Calendar.RoundOf(week), gacha.Pickups[Calendar.TurnOf(week)]);
    }

    /// <summary>The copies of a character that can still be drawn. Those that its skill has no use for don't count.</summary>
    public int LeftOf(int character)
    {
        var left = Math.Max(Lineup.Copies[character] - _state.Drawn.GetValueOrDefault(character), 0);
        return Math.Min(left, _call.Player.UsefulCopiesOf(character, _call.Master));
    }

    /// <summary>Takes one copy out, each with the same chance, and names its character. The box must not be empty.</summary>
    public int Draw()
    {
        var copies = Lineup.Copies.Keys.SelectMany(id => Enumerable.Repeat(id, LeftOf(id))).ToList();
        var newFaces = copies.FindAll(id => _call.Player.Find(id) is null);
        if (newFaces.Count > 0 && _state.Drawn.Values.Sum() < _call.Master.Gacha.NewFacesFirst)
            copies = newFaces;
        var character = _call.Pick(copies);
        _state.Drawn[character] = _state.Drawn.GetValueOrDefault(character) + 1;
        Store();
        return character;
    }

    /// <summary>A pickup box takes the place of earlier ones. A later one stays, in case the clock has gone back.</summary>
    void Store()
    {
        _state.Week = Calendar.WeekOf(_call.Now);
        var boxes = _call.Player.GachaBoxes;
        boxes.RemoveAll(stored => stored.Box == Id || (stored.Box >= FirstPickupId && stored.Box < Id));
        boxes.Add(_state);
    }
}
