using System.Numerics;
using Xunit;

namespace Game.Tests;

/// <summary>
/// One play of the real game, from GO to its report. The same <see cref="PlaySetup"/> and the same touches give the same
/// play, frame for frame.
/// </summary>
public sealed class TestPlay : IDisposable
{
    /// <summary>Five minutes: no play lasts so long, however well it goes.</summary>
    const int MaxFrames = 5 * 60 * 60;

    readonly Dictionary<int, Vector2> _touches = [];

    /// <summary>Takes over a play that the test has reached by itself.</summary>
    public TestPlay(TestGame game) => Game = game;

    /// <summary>The places that the player sees.</summary>
    public static PiecePlaceKey[] Places { get; } =
    [.. from row in Enumerable.Range(0, 7) from column in Enumerable.Range(0, 7) select At(column, row)];

    /// <summary>Nothing falls, gathers or explodes.</summary>
    public static bool IsAtRest =>
        Board.PlaceKeys.All(place =>
            Board.FindCreatePiece(place) is { } piece
                ? piece.CanCharge && !piece.Script.IsActive
                : Board.FindCreatePiece(place.Up) is null
        );

    public static PuzzleManager Board => PuzzleManager.Inst!;

    public TestGame Game { get; }

    /// <summary>What has been tapped, by the frame; a <see cref="Replay"/> taps it again.</summary>
    public IReadOnlyDictionary<int, Vector2> Touches => _touches;

    /// <summary>Goes straight into a play, and returns at GO.</summary>
    public static TestPlay Start(PlaySetup? setup = null)
    {
        setup ??= new();
        var game = TestGame.Start(scene: AppDefine.SceneName.Empty);
        game.Prepare(setup.Player);
        var signIn = PackageAccess.Open();
        FramesUntil(() => signIn.HasEnded);
        foreach (var (index, boost) in Boost.All.Index())
            boost.IsChosen = (setup.Boosts >> index & 1) == 1;
        Luck.Seed(setup.Seed);
        Scenes.Load(AppDefine.SceneName.Puzzle);
        FramesUntil(() => Board is { IsOpened: true });
        return new TestPlay(game);
    }

    /// <summary>The server starts a normal play, and the board is then built of its record in another mode.</summary>
    public static TestPlay StartAs(PuzzleSetupInfo.PuzzlePlayMode mode)
    {
        var isFight = mode is PuzzleSetupInfo.PuzzlePlayMode.BOSS or PuzzleSetupInfo.PuzzlePlayMode.MULTI;
        var isStartSent = false;
        FrameEnded += ChangeMode;
        try
        {
            return Start();
        }
        finally
        {
            FrameEnded -= ChangeMode;
        }

        // A fight adds its shields a frame before it sends the start.
        void ChangeMode()
        {
            isStartSent |= Board.Exists() && NetManager.Inst.IsLoading;
            var isInMode = isStartSent || isFight && Board.OrNone()?.Shield is null;
            Common.Inst?.PuzzleSetupInfo.PlayMode = isInMode ? mode : PuzzleSetupInfo.PuzzlePlayMode.NORMAL;
        }
    }

    /// <summary>A whole play. Its soft bodies keep still, which saves time and changes nothing.</summary>
    public static PlayResult Run(PlaySetup setup, IPlayer player)
    {
        using var play = Start(setup);
        PieceVertexManager.Inst.ThreadStop();
        return play.Finish(player);
    }

    /// <summary>A place by its column and its row, both counted from 0 at the lower left.</summary>
    public static PiecePlaceKey At(int column, int row) => new(2 + column, 4 - column % 2 + 2 * row);

    public static Vector2 PointOf(PiecePlaceKey place) =>
        Board.Hierarchy.PuzzleCamera.ToScreen(Board.PlaceKey2Pos(place)).AsVector2();

    public static void Tap(PiecePlaceKey place) => ShownObject.Touch(PointOf(place));

    public static void Settle()
    {
        Frames(2);
        FramesUntil(() => IsAtRest);
        Frames(2);
    }

    /// <summary>
    /// Replaces the board by a picture of its lowest rows, and lets no new pieces in. A digit is a kind, B a bomb, F a
    /// frozen one, and a dot nothing. The second, fourth and sixth column stand half a place lower than the others.
    /// </summary>
    public static void Lay(params string[] rows)
    {
        Board.IsAutoChargePiece = false;
        Board.ClearPiece(ignoreBomb: true);
        foreach (var (row, line) in rows.Reverse().Index())
        {
            foreach (var (column, sign) in line.Index().Where(cell => cell.Item != '.'))
            {
                Board.CreatePiece(At(column, row), Board.DataAdapter.Piece.Dict[char.IsDigit(sign) ? sign - '0' : 3]);
                if (!char.IsDigit(sign))
                    Board.DirectBombPiece(At(column, row), bombLV: 1, isFreeze: sign == 'F');
            }
        }
        Frames(2);
    }

    /// <summary>The board as <see cref="Lay"/> takes it, without empty rows and the dots at a row's end.</summary>
    public static string[] Picture() =>
        [
            .. Places
                .Chunk(7)
                .Reverse()
                .Select(row => string.Concat(row.Select(place => SignOf(Board.FindPiece(place)))).TrimEnd('.'))
                .Where(line => line != ""),
        ];

    /// <summary>Lets somebody play until the board closes, notes the taps by their frame, and gives the seconds.</summary>
    public static float LetPlay(IPlayer player, Dictionary<int, Vector2> touches)
    {
        var frame = 0;
        for (; Board.IsOpened; frame++)
        {
            Assert.True(frame < MaxFrames, "The clock doesn't run out.");
            if (player.TapAt(frame) is { } point)
            {
                Input.Press(touches[frame] = point);
                Input.Release(point);
            }
            Frame();
        }
        return frame * FrameTime;
    }

    /// <summary>Lets somebody play until the board closes, and checks that the score shown at the end is the one paid.</summary>
    public PlayResult Finish(IPlayer player)
    {
        var seconds = LetPlay(player, _touches);
        FramesUntil(() => Board.DataAdapter.IsReported, () => "The play doesn't end.");
        CheckReport();
        return Result(seconds);
    }

    public void Dispose() => Game.Dispose();

    static char SignOf(PieceController? piece) =>
        piece is null ? '.'
        : piece.IsBomb ? (piece.Gauge.IsFreeze ? 'F' : 'B')
        : piece.Profile.IsExtraItem ? '*'
        : (char)('0' + piece.Profile.Number);

    static void CheckReport()
    {
        var paid = Board.DataAdapter.EndData!.UserGrowth;
        var reported = paid.Score - paid.LVBonusScore - paid.BoostScore - paid.PassiveSkillScoreBonus;
        Assert.Equal($"{reported:#,0}", Board.Score.Display);
        Assert.Equal((0L, false, false), (Board.Fever.Value, Board.Score.HasScoreBall, Board.Coin.HasDisplayDiff));
    }

    static PlayResult Result(float seconds) =>
        new(
            Board.Score.Value,
            Board.Coin.Value,
            Board.DataAdapter.Piece.Main.EXP,
            Board.Fever.FeverCount,
            Board.ActiveSkill.UseSkillCount,
            Board.Status.MaxChain,
            Board.Combo.MaxComboCount,
            Board.Status.MaxUnionPieceCount,
            Board.Status.BombCount,
            Board.Status.ExtraItemUsedCount,
            seconds
        );
}
