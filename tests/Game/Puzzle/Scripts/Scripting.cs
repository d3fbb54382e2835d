using Tamrin.Ralto.Tessel;
using static Game.Tests.TestPlay;

namespace Game.Tests;

/// <summary>Lets a test write scripts for the pieces and the skill of a running play.</summary>
static class Scripting
{
    public static PiecePlaceKey Middle => Board.ActiveSkill.PlaceKey;

    /// <summary>Lays blocks over those of all kinds, as a skill's layer does. "|" breaks a line.</summary>
    public static void Teach(string script)
    {
        foreach (var kind in Board.DataAdapter.Piece.List)
        {
            foreach (var (answered, block) in PieceScript.Build(script.Replace('|', '\n')))
                kind.EventScriptDict[answered] = block;
        }
    }

    /// <summary>Has a runner begin these lines, and runs its first step.</summary>
    public static void Run(PieceScript runner, PiecePlaceKey cell, string lines)
    {
        Teach("---FINISH_FUNC4|" + lines);
        runner.SetEvent(PieceScript.Event.FINISH_FUNC4, null);
        runner.OnFixedUpdate(cell);
    }

    public static void Run(PieceController piece, string lines) => Run(piece.Script, piece.Status.LastPlaceKey, lines);

    public static void RunOnSkill(string lines) => Run(Board.ActiveSkill.Script, Middle, lines);

    public static string Read(Component owner, string variable) =>
        owner.Object.Need<ScriptVariableManager>().ConvertVariableAsString(variable);

    public static PieceController PieceAt(int column, int row) => Board.FindPiece(At(column, row))!;

    public static List<PieceController> Pieces() => [.. Places.Select(Board.FindPiece).OfType<PieceController>()];

    /// <summary>The errors that an action logs.</summary>
    public static List<string> ErrorsOf(Action action)
    {
        var errors = new List<string>();
        void Note(LogKind kind, string text, string trace)
        {
            if (kind == LogKind.Error)
                errors.Add(text);
        }
        Log.Written += Note;
        action();
        Log.Written -= Note;
        errors.ForEach(AllowError);
        return errors;
    }
}
