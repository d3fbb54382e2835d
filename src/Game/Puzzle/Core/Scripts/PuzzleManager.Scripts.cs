using Tamrin.Ralto.Tessel;

namespace Lumo;

public sealed partial class PuzzleManager
{
    bool _isSkillPause = true;

    public bool IsSkillPause
    {
        get => _isSkillPause;
        set => _isSkillPause = value;
    }

    public IScriptVariable? OnGetVariable(string key) => null;

    public bool OnSetVariable(string key, IScriptVariable value) => false;

    public void OnSkillPause(bool value) { }

    public IEnumerator<Wait> WaitForPieceWork()
    {
        yield break;
    }

    double _scriptDeadline = double.MaxValue;

    public bool IsScriptTimeOver => Time.Now > _scriptDeadline;
}
