/*
 * Sorts resources by kind; the manager passes one to each Setup.
 */
namespace Tamrin.Ralto.Tessel;

public sealed partial class ScriptResourceManager
{
    public enum ScriptResourceType
    {
        CHARA = 0,
        BG = 1,
        SE = 2,
        BGM = 3,
        VOICE = 4,
    }
}
