/*
 * Carries out the commands for sounds, voices, effects, backdrops, piece animation and markers.
 * Their methods translate a line's words through the tables here or the script's variables, and
 * then call the play's managers or the parts of the piece's controller. A part that the controller
 * lacks is thrown as an exception, which Execute logs.
 */
using PieceMarkerType = Lumo.PieceMarkerController.PieceMarkerType;
using SEType = Lumo.SoundManager.SEType;

namespace Lumo;

// The commands for what is seen and heard.
public sealed partial class PieceScript
{
    /// <summary>The only voice that a play has loaded.</summary>
    const int SkillVoice = 5;

    /// <summary>A chain's blasts climb by a semitone with each wave, and by this many at most.</summary>
    const int HighestBlast = 9;

    static readonly Dictionary<string, SEType> SoundKinds = new()
    {
        ["Tap"] = SEType.BombTouch,
        ["Union"] = SEType.PieceUnion,
        ["Explode"] = SEType.BombExplode,
        ["Skill"] = SEType.Skill,
    };

    static readonly Dictionary<string, PieceMarkerType> Markers = new()
    {
        ["arrow1"] = PieceMarkerType.ARROW1,
        ["arrow2"] = PieceMarkerType.ARROW2,
        ["counter"] = PieceMarkerType.COUNTER,
        ["combo"] = PieceMarkerType.COMBO,
    };

    static PuzzleEffectManager Effects => PuzzleEffectManager.Inst!;

    void PlaySound(CommandLine line)
    {
        // An unknown or missing kind becomes None, so the sound plays with neither cooldown nor
        // change of pitch.
        var kind = SoundKinds.GetValueOrDefault(line.Optional(2) ?? "", SEType.None);
        var isBlast = kind == SEType.BombExplode;
        // A blast at link count 4 is raised by 4 semitones, and one at 12 by 9.
        SoundManager.Inst.PlaySE(
            line.Args[1],
            kind,
            cooldown: isBlast ? Play.Settings.SEExplodeCooldown : 0,
            semitones: isBlast ? Math.Min(Controller.Status.ScoreLink.LinkCount, HighestBlast) : 0
        );
    }

    void PlayVoice(CommandLine line)
    {
        if (Int(line, 1) != SkillVoice)
            throw new ScriptException("VOICE番号が正しくありません。");
        var voiceSet = Play.DataAdapter.StartData.Character.Main.Voice;
        SoundManager.Inst.PlaySE(AppDefine.Voice.ToName(voiceSet, SkillVoice), SEType.Voice1);
    }

    void PlayEffect(CommandLine line, PiecePlaceKey cell)
    {
        // Without a path the effect plays at the script's own cell, as an empty path takes no
        // steps.
        var place = Play.PlaceKey2Pos(Text2PlaceKey(line.Optional(5) ?? "", cell));
        if (Effects.InvokeEffect(place, line.Args[1]) is not { } effect)
            return;
        // The placeholder lets a later word be given alone: "EFFECT Flash null 12" shows a text
        // without setting a trigger.
        if (line.Optional(2) is { } trigger and not ARGS_NULL)
            (effect.Animator ?? throw Lacks("effect", "animator")).SetTrigger(trigger);
        if (line.Optional(3) is { } text and not ARGS_NULL)
            effect.Text = _variables.ConvertVariableAsString(text);
        // Tracing needs a piece's place, so with another kind of controller the word is ignored.
        if (line.Optional(4) == "true" && Controller is PieceController piece)
            effect.SetTrace(piece.Place);
    }

    void OpenBackdrop(CommandLine line, PiecePlaceKey cell)
    {
        // The number is word 2 and the optional text word 3, though Open takes them the other way
        // round.
        Play.BgEffect.Open(line.Args[1], Play.PlaceKey2Pos(cell), line.Optional(3) ?? "", Float(line, 2));
        Play.Fever.SetEffectAtSkill(true);
    }

    void Animate(CommandLine line)
    {
        // Words other than TAP do nothing and raise no error, even if the controller has no
        // animation.
        if (line.Args[1] == "TAP")
            (Controller.Animation ?? throw Lacks("controller", "animation")).Set(
                PieceAnimationController.AnimationType.TAP
            );
    }

    void SetMarker(CommandLine line) =>
        (Controller.Marker ?? throw Lacks("controller", "marker")).SetMarker(
            Markers.GetValueOrDefault(line.Args[1], PieceMarkerType.NONE),
            Int(line, 2)
        );

    /// <summary>
    /// Returns the exception instead of throwing it, so that callers can write it after "?? throw".
    /// </summary>
    static ScriptException Lacks(string owner, string part) => new($"this {owner} has no {part}");
}
