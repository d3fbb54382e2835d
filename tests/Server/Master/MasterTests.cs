/*
 * Plants one mistake at a time in a copy of the master tables and checks that MasterData.Read
 * refuses it with the file, the line and the place. Each row of data gives the text to replace,
 * its replacement and the place that the complaint must name.
 */
using Server.Master;
using Xunit;

namespace Server.Tests;

public class MasterTests
{
    /// <summary>
    /// An empty place means that only the file and line are checked, as for the misspelt "speciel".
    /// For a repeated id the later entry is named: "coin_02" turned into "coin_01" is reported at
    /// coins[1].
    /// </summary>
    [Theory]
    [InlineData("shop.json", "\"price\": ", "\"price\": -", "opals[0].price")]
    [InlineData("shop.json", "\"coin_02\"", "\"coin_01\"", "coins[1].id")]
    [InlineData("shop.json", "\"price\": ", "\"bonus\": 9999999, \"price\": ", "opals[0].bonus")]
    [InlineData("shop.json", "\"special\"", "\"speciel\"", "")]
    [InlineData("friends.json", "friend-riku", "friend-mio", "[5].mid")]
    [InlineData("friends.json", "\"leader\": 1030", "\"leader\": 7999", "[3].leader")]
    [InlineData("furniture.json", "54005, \"slot\": 4", "54005, \"slot\": 5", "[3].slot")]
    [InlineData("furniture.json", "2, \"set\": 60006", "2, \"set\": 60099", "[8].set")]
    [InlineData("levels.json", "\"skill\": [0, ", "\"skill\": [0, 0, ", "skill[1]")]
    [InlineData("missions.json", "\"tutorialStep10\"", "\"heartSent\"", "normal[0].condition")]
    [InlineData("skills.json", "\"combo\"", "\"kombo\"", "[2].script")]
    [InlineData("characters/1029.json", "\"skill\": 3", "\"skill\": 99", "skill")]
    [InlineData("room-gifts.json", "\"id\": 203", "\"id\": 999", "[3].reward.id")]
    [InlineData("players/regular.json", "\"id\": 1010", "\"id\": 7999", "characters[3]")]
    public void A_mistake_is_named_with_its_file_and_line(string file, string text, string replacement, string place)
    {
        var folder = Directory.CreateTempSubdirectory("munyora-");
        try
        {
            var copy = TestMaster.CopyWith(folder.FullName, file, text, replacement);
            var rows = File.ReadAllLines(Path.Combine(TestMaster.Folder, file));
            // The line is looked up in the unchanged file, which works because no replacement adds
            // or removes a line. The index counts from 0 and the complaint from 1.
            var line = 1 + Array.FindIndex(rows, row => row.Contains(text));
            var complaint = Assert.Throws<InvalidDataException>(() => MasterData.Read(copy)).Message;
            Assert.StartsWith($"{file}:{line}: {place}", complaint);
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }
}
