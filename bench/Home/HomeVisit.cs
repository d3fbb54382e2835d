using System.Numerics;
using Engine;
using Game.Tests;
using Lumo;
using Testing;

namespace Bench.Home;

/// <summary>A guest's visit to the home room, in a window, and what it costs this machine.</summary>
sealed class HomeVisit
{
    public HomeVisit()
    {
        FreshStart.Begin();
        using var game = TestGame.Start();
        using var window = new GameWindow("home");
        window.Frame();
        game.GoHome();
        TestGame.Pass(seconds: 5);
        Megabytes = OwnMemory();
        Room = FrameCosts.Measure();
        BoardDialog.Create("おしらせ", string.Concat(Enumerable.Repeat("<p>むにょらと いっしょに あそぼう</p>", 20)));
        Dialog = FrameCosts.Measure();
        game.Close();
        ShowFloor();
        Floor = FrameCosts.Measure();
    }

    /// <summary>What the game holds of the machine's memory, its server included.</summary>
    public long Megabytes { get; }

    public FrameCosts Room { get; }

    /// <summary>A large one full of text, from the moment when it is asked for.</summary>
    public FrameCosts Dialog { get; }

    /// <summary>A cleared screen and one sprite that fills it: the least that any screen costs.</summary>
    public FrameCosts Floor { get; }

    static void ShowFloor()
    {
        Runtime.Start(new FolderSource(""));
        var eye = new SceneObject("Camera");
        eye.Place.LocalPosition = new Vector3(0, 0, -10);
        eye.Add<Camera>().Background = Color.White;
        var canvas = new SceneObject("Canvas");
        canvas.Add<Canvas>();
        var image = new SceneObject("Image", canvas);
        image.Place.Size = Screen.Size;
        var (width, height) = ((int)Screen.Width, (int)Screen.Height);
        var pixels = new byte[width * height * 4];
        Array.Fill(pixels, byte.MaxValue);
        image.Add<Image>().Sprite = new Sprite(
            "",
            new Texture(width, height, pixels),
            new Rect(0, 0, width, height),
            default,
            default
        );
    }

    /// <summary>Without what this program left behind on the way to the room, and without libraries shared with others.</summary>
    static long OwnMemory()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        var own = File.ReadLines("/proc/self/status").First(static line => line.StartsWith("RssAnon"));
        return long.Parse(own.Split(default(char[]), StringSplitOptions.RemoveEmptyEntries)[1]) / 1024;
    }
}
