/*
 * Checks the developer's character viewer, first its folder listing on a temporary tree, then the
 * whole scene in a running game. The scene test taps two characters in turn and looks at what is
 * left on the stage.
 */
using Xunit;

namespace Game.Tests;

public sealed class CharacterViewerTests
{
    [Theory]
    [InlineData(0, "character_1001_3d=1001 character_1003_3d=1002 character_1004_3d=1003")]
    [InlineData(3, "character_1001_3d=1001 character_1003_3d=1002")]
    [InlineData(1, "")]
    public void A_tree_lists_its_models_and_counts_their_ids(int knownCharacters, string expected)
    {
        var tree = Directory.CreateTempSubdirectory("munyora-");
        // Out of order on purpose: the listing sorts by name and leaves out the "_2d" folder and
        // the one with a capital letter. IDs count up from 1001 by position, so character_1003_3d
        // gets 1002. With 3 known characters the list ends after two, with 1 it is empty, and 0
        // sets no limit.
        string[] folders = ["character_1004_3d", "character_1001_3d", "character_1001_2d", "Character_1002_3d"];
        foreach (var name in folders.Append("character_1003_3d"))
            tree.CreateSubdirectory(name);
        var listed = CharacterViewer.ListFolders(tree.FullName, knownCharacters);
        Assert.Equal(expected, string.Join(' ', listed.Select(static folder => $"{folder.Name}={folder.ID}")));
        tree.Delete(recursive: true);
    }

    [Fact]
    public void Every_character_is_there_and_takes_the_place_of_the_last_one()
    {
        using var game = TestGame.Start(scene: "CharacterViewer", developer: true);
        game.WaitFor("character_1001_3d");
        var characters = Common.Inst.Data.AllCharacterBaseDataList;
        Assert.Equal(characters.Count, Scenes.Need("CharacterContent").GetAll<Button>().Count);
        foreach (var name in (string[])["character_1001_3d", "character_1002_3d"])
        {
            game.WaitFor(name).Tap();
            game.WaitFor("action_02_loop").Tap();
        }
        var animator = Assert.Single(Scenes.Need("Stage").GetAll<Animator>());
        Assert.Equal("action_02_loop", animator.CurrentState().Name);
        Assert.Equal(Lumo.App.Environment.ServerIDs.Dev3, Lumo.App.Environment.ServerID);
        // The list was taken before the taps, so a different object shows that the data was
        // replaced since.
        Assert.NotSame(characters, Common.Inst.Data.AllCharacterBaseDataList);
    }
}
