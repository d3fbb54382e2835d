using Tamrin.Ralto.Tessel;

namespace Game.Tests;

/// <summary>A scenario player with all its panels, whose curtain takes half a second.</summary>
public abstract class PlayerTest : StageTest
{
    const float CurtainTime = 0.5f;

    protected PlayerTest()
    {
        Write("Move.clip", $"clip length={CurtainTime}");
        Write(
            "Curtain.anim",
            """
            Closed tag=closed
            Opening clip=Move
              -> Opened
            Opened tag=opened
            Closing clip=Move
              -> Closed
            *
              open -> Opening
              opened -> Opened
              close -> Closing
              closed -> Closed
            """
        );
        Write("Choice.tmpl", "Choice\n  + Button\n  Text\n    + Label");
        Write(
            "Panels.tmpl",
            """
            Panels
              Camera
              Canvas hidden
                Balloon
                  + ScriptTextController textSerif=@Serif panelOwner=@Plate textOwner=@Owner panelWaitMark=@Mark
                  Serif
                    + Label
                  Plate
                    Owner
                      + Label
                  Mark
                Links size=400,80
                  + ScriptLinkController linkButton=Choice
                Log size=400,300
                  + ScriptBackLogController scrollView=@. textBackLog=@LogText
                  + ScrollView content=@Content
                  Content anchor=0,1,1,1 pivot=0.5,1
                    LogText stretch=0,10,0,10
                      + Label
                Curtain
                  + ScriptCurtainController
                  + Animator controller=Curtain
                Exit
                  + Button
                Skip
                  + Toggle
            """
        );
        Panels = Template.Load("Panels")!.Create(Stage.Object);
        Stage.Object.Add<ScriptVariableManager>();
        Player = new ScriptEngineADV
        {
            AdvCamera = Panels.Need("Camera"),
            AdvCanvas = Panels.Need("Canvas"),
            PanelAlign = Stage.Object.Need("Points"),
            PanelBalloon = Panels.Need("Balloon"),
            PanelLink = Panels.Need("Links"),
            PanelBackLog = Panels.Need("Log"),
            PanelCurtain = Panels.Need("Curtain"),
            ButtonExit = Panels.Need("Exit"),
            ToggleSkip = Panels.Need("Skip"),
        };
        Stage.Object.Add(Player);
    }

    protected ScriptEngineADV Player { get; }

    protected SceneObject Panels { get; }

    protected string Text => Panels.Need<Label>("Serif").Text;

    protected string BackLog => Panels.Need<Label>("LogText").Text;

    protected string[] Choices => [.. Panels.Need("Links").GetAll<Label>().Select(static label => label.Text)];

    /// <summary>Plays a script until it waits for a touch. Its text shows at once.</summary>
    protected void Play(string main, string setup = "")
    {
        Player.Open($"---Setup\n[config wordDelay=0]\n{setup}\n---Main\n{main}");
        PlayOn();
    }

    protected void PlayOn()
    {
        FramesUntil(() => Player.IsWaitMark);
        Frame();
    }

    protected void Touch()
    {
        Player.OnTouchTrigger();
        Frames(3);
    }

    protected void Choose(string text)
    {
        var choice = Panels.Need("Links").GetAll<Label>().First(label => label.Text == text);
        choice.Object.GetInParents<Button>()!.Clicked.Call();
    }

    protected void Tap(string button) => Panels.Need<Button>(button).Clicked.Call();

    protected void WaitForEnd() => FramesUntil(() => !Player.IsInited);
}
