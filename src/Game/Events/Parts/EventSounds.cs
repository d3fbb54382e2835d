namespace Lumo;

/// <summary>The sounds of the events' pages.</summary>
public static class EventSounds
{
    public const string Tick = "se_event_tick";
    public const string Hop = "se_event_hop";
    public const string Star = AppDefine.SE.EVENT_01;
    public const string Shine = "se_event_shine";
    public const string Firework = AppDefine.SE.BOMB_EXPLODE2;
    public const string Clear = AppDefine.SE.MISSION_CLEAR;

    public static void Preload() => SoundManager.Inst.PreloadForScene(Tick, Hop, Star, Shine, Firework, Clear);

    public static void Play(string sound) => SoundManager.Inst.PlaySE(sound);
}
