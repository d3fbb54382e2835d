using Tamrin.Ralto.Tessel;

namespace Lumo;

// What a piece's script reads and writes as "$_APP.KEY". Keys that the piece doesn't know go to the play.
public sealed partial class PieceController
{
    public IScriptVariable? OnGetVariable(string key) =>
        key switch
        {
            "IS_BOMB" => Flag(IsBomb),
            "IS_MOVING" => Flag(IsMoving),
            "IS_UNION" => Flag(IsUnionLock),
            "IS_SHIELD" => Flag(IsShield),
            "NUMBER" => new ScriptVariableInt(Profile.Number),
            "ARG1" => new ScriptVariableInt(Profile.ActiveSkill.Arg1),
            "ARG2" => new ScriptVariableInt(Profile.ActiveSkill.Arg2),
            "ARG3" => new ScriptVariableInt(Profile.ActiveSkill.Arg3),
            "LINK_COUNT" => new ScriptVariableInt(Status.ScoreLink.LinkCount),
            "LINK_TIME" => new ScriptVariableFloat(Status.ScoreLink.Chain.LinkTime),
            "BOMB_LV" => new ScriptVariableInt(Status.BombLV),
            "TIME" => new ScriptVariableFloat((float)Time.Now),
            "FROM" => new ScriptVariableInt(DirectionOfCaller()),
            "MARKER_VALUE" => new ScriptVariableInt(Marker.Value),
            _ => Play.OnGetVariable(key),
        };

    public bool OnSetVariable(string key, IScriptVariable value)
    {
        switch (key)
        {
            case "BOMB_LV":
                SetBombLV(value.IntValue);
                return true;
            case "LINK_TIME":
                Status.ScoreLink.Chain.LinkTime = value.FloatValue;
                return true;
            case "IS_PUNI":
                VertexController.IsPuni = value.IntValue != 0;
                return true;
            default:
                return Play.OnSetVariable(key, value);
        }
    }

    /// <summary>On which side the piece stands whose script raised the running event; -1 unless it is a neighbour.</summary>
    int DirectionOfCaller()
    {
        var index = Array.FindIndex(PieceScript.Directions, step =>
            Status.LastPlaceKey + step == Status.LastCalldByPlaceKey
        );
        return index < 0 ? -1 : index + 1;
    }

    static ScriptVariableInt Flag(bool isSet) => new(isSet ? 1 : 0);
}
