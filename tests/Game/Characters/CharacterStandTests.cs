using Xunit;

namespace Game.Tests;

public sealed class CharacterStandTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();
    readonly BaseDialog _dialog;
    readonly CharacterStand _stand;

    public CharacterStandTests()
    {
        _game.GoHome();
        Prompt.Tell("ようこそ");
        _game.WaitForText("ようこそ");
        _dialog = Scenes.Get<BaseDialog>()!;
        _stand = new SceneObject("Stand", _dialog.Object.Need("Window")).Add<CharacterStand>();
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_last_character_asked_for_stands_there_and_shrinks_away_with_the_dialog()
    {
        var models = CountModels();
        Routine[] loads = [_stand.Show(1002), _stand.Show(1001)];
        FramesUntil(() => loads.All(static load => load.HasEnded));
        TestGame.Pass(1);
        Assert.Equal((1001, models + 1), (_stand.Character!.CharacterID, CountModels()));

        var model = _stand.Character.Object!;
        var whole = model.Place.WorldScale.Y;
        var last = whole;
        DialogManager.Inst.DeleteDialog(_dialog.DialogID);
        FramesUntil(() =>
        {
            last = model.Exists() ? model.Place.WorldScale.Y : last;
            return !model.Exists();
        });
        Assert.InRange(last / whole, 0, 0.3f);
    }

    [Fact]
    public void A_model_that_comes_after_its_dialog_has_gone_is_destroyed()
    {
        var models = CountModels();
        var load = _stand.Show(1002);
        _dialog.Object.Destroy();
        FramesUntil(() => load.HasEnded);
        Assert.Equal(models, CountModels());
    }

    static int CountModels() =>
        CharacterResourceManager.Inst.CommonResourceRoot.GetAll<CharacterController>().Count
        + Scenes.Active.Roots.Sum(static root => root.GetAll<CharacterController>().Count);
}
