using System.Buffers.Binary;
using System.Numerics;
using SkiaSharp;
using Tamrin.Ralto.Tessel;

namespace Game.Tests;

/// <summary>A scenario's stage with the points "left", "standby" and those beyond its edges, and files to load.</summary>
public abstract class StageTest : FrameTest
{
    /// <summary>An effect takes so long between two looks at it.</summary>
    protected const float Tick = 0.1f;

    protected StageTest()
    {
        Write("Chara.tmpl", "Chara\n  + ScriptResourceImageChara root=@Root\n  + ScriptImageController\n  Root");
        Write("BG.tmpl", "BG\n  + ScriptResourceImageBG root=@Root\n  + ScriptImageController\n  Root");
        Write("Audio.tmpl", "Audio\n  + ScriptResourceAudio\n  + ScriptAudioController\n  + SoundPlayer");
        Write("picture.png", SKImage.Create(new SKImageInfo(200, 100)).Encode().ToArray());
        Write("sound.ogg", Sound(seconds: 10));
        Write(
            "Stage.tmpl",
            """
            Stage
              + ScriptResourceManager panelStageView=@View panelChara=Chara panelBG=BG panelAudio=Audio
              View
              Points
                left at=-3,1
                standby at=0,-50
                leftOut at=-10,0
                rightOut at=10,0
                topOut at=0,20
                bottomOut at=0,-20
            """
        );
        var stage = Template.Load("Stage")!.Create();
        Stage = stage.Need<ScriptResourceManager>();
        ScriptEngineADV.Align = new ScriptEngineADV.ScriptAlign(stage.Need("Points"));
    }

    protected ScriptResourceManager Stage { get; }

    /// <summary>The outside of an Ogg file, which is all that is read where nobody listens.</summary>
    protected static byte[] Sound(int seconds)
    {
        var file = new byte[100];
        "OggS"u8.CopyTo(file);
        "OggS"u8.CopyTo(file.AsSpan(50));
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(40), 44100);
        BinaryPrimitives.WriteInt64LittleEndian(file.AsSpan(56), 44100 * seconds);
        return file;
    }

    /// <summary>A character with pictures for these poses, of which it shows the first.</summary>
    protected ScriptResourceImageChara Chara(string name, params string[] poses)
    {
        var chara = Stage.CreateImageChara(name);
        foreach (var pose in poses)
            chara.AddImage(pose, "body", Vector3.Zero, Vector3.One, "picture");
        chara.Pose = poses.FirstOrDefault();
        Load();
        return chara;
    }

    protected void Load() => FramesUntil(() => Stage.IsLoadedAll);
}
