using System.Numerics;

namespace Lumo;

/// <summary>A developer's finger that plays by itself while the settings say so: anywhere, or with some sense.</summary>
public sealed partial class DebugRandomTapController : Component
{
    static readonly Rect TapAreaPieces = new(30, 240, 660, 750);
    static readonly Rect TapAreaFull = new(30, 90, 660, 900);

    /// <summary>When this second's taps come, as what is then left of the second.</summary>
    readonly List<float> _tapTimeList = [];
    float _timeLeft;

    public int TapPerSecond { get; set; } = 10;

    /// <summary>The percentage of taps that come in the same frame as the one before.</summary>
    public float DualTapRatio { get; set; } = 20;

    static PuzzleManager Play => PuzzleManager.Inst!;

    protected override void OnUpdate()
    {
        if (!Play.Settings.IsAutoActive || !Play.IsOpened || Time.Delta <= 0)
            return;
        _timeLeft -= Time.Delta;
        _aiDeltaTime += Time.Delta;
        for (var due = _tapTimeList.RemoveAll(time => _timeLeft <= time); due > 0; due--)
            Tap();
        if (_timeLeft < 0)
            PlanSecond();
    }

    static void TapAt(Vector2 point)
    {
        if (!TapAreaPieces.Contains(point))
            ClickAllAt(point);
        else if (!Play.Hierarchy.ScreenLock.IsShown && Play.PieceUnder(point) is { } piece)
            TapPiece(piece);
    }

    static void ClickAllAt(Vector2 point)
    {
        foreach (var hit in Pointers.HitsAt(point).Where(static hit => hit.Object.Name != "ButtonPause"))
            Pointers.Click(hit.Object);
    }

    static void TapPiece(PieceController piece)
    {
        if (piece.CanTap && PiecePlaceKey.CheckValid(piece.Status.LastPlaceKey))
            piece.Script.SetEvent(PieceScript.Event.TAP, null);
    }

    void PlanSecond()
    {
        _timeLeft = 1;
        var time = 0f;
        while (_tapTimeList.Count < TapPerSecond)
        {
            if (Luck.Rules.NextSingle() * 100 > DualTapRatio)
                time = Luck.Rules.NextSingle();
            _tapTimeList.Add(time);
        }
    }

    void Tap()
    {
        if (Play.Settings.IsAutoAI)
        {
            TapPieceAsAI();
            return;
        }
        var area = Play.Settings.IsAutoFullControl ? TapAreaFull : TapAreaPieces;
        TapAt(area.Corner + area.Size * new Vector2(Luck.Rules.NextSingle(), Luck.Rules.NextSingle()));
    }
}
