/*
 * Holds players' JSON as UTF-8 literals, and the tables that go with one of them. TestWorld.Keep
 * takes an array, so a span has to be copied before it goes there. WithCurvesOfThen fits the
 * change parameter of TestWorld.Start: it copies the tables below the data folder with its own
 * levels.json, and as MasterFolder then differs, the world does not share TestMaster.Data. It
 * belongs with Mio: her leader's "x" of 625 is the fifth entry of the "character" curve, and the
 * first cap is level 5. RowsWithNames and RowsWithoutNames are a pair too, with equal values in
 * two layouts.
 */
namespace Server.Tests;

/// <summary>Documents of players as earlier builds have stored them. They are never brought up to date.</summary>
static class StoredPlayer
{
    /// <summary>
    /// The first layout, with a value in every member. By the curves of then, her leader has reached its level cap.
    /// </summary>
    public static ReadOnlySpan<byte> Mio =>
        """
        {
          "UserId": 100007, "Mid": "mio", "Name": "みお", "Exp": 5000, "TutorialStep": 150, "AllowsNotices": true,
          "Opals": { "p": 12, "f": 8 }, "Coins": { "p": 2000, "f": 1500 },
          "Hearts": { "Count": 2, "Since": "2026-04-04T08:50:00" },
          "Characters": [
            {
              "i": 1027, "x": 625, "s": 25, "p": 6000, "n": true, "h": true, "t": "2026-04-04", "f": "2026-04-04T09:30:00"
            },
            { "i": 1001, "x": 965, "c": 1 }
          ],
          "Leader": 1027, "Companion": 1001,
          "Items": { "101": 3, "203": 1 }, "Sweets": { "1": 4, "2": 1 }, "CakeGiven": "2026-04-04T06:00:00",
          "Furniture": [51001, 52005, 53005, 54005], "NewFurniture": [53005],
          "Rooms": [[51001, 52005, 0, 54005, 0, 0, 0, 0], [51001, 52005, 53005, 0, 0, 0, 0, 0]], "Room": 2,
          "Presents": {
            "LastId": 41,
            "Waiting": [{ "i": 41, "t": 9, "o": 1, "a": 2, "r": 11, "f": 3, "w": "2026-04-03T20:15:00" }]
          },
          "Scores": {
            "MaxChain": 14, "MaxCombo": 52, "MaxCoins": 340, "Plays": 77, "Bombs": 1210, "Best": 250000,
            "BestOfWeek": 240000, "BestOfLastWeek": 190000, "Monday": "2026-03-30", "RankingPaid": "2026-03-30"
          },
          "Logins": {
            "Last": "2026-04-03", "Day": 6, "Campaign": 1, "CampaignDay": 3, "OpalsToCome": 7, "OpalDays": 2,
            "LastOpals": "2026-04-03"
          },
          "RoomGiftTaken": "2026-04-04",
          "Missions": {
            "Values": { "111": 7 }, "Cleared": [101, 102, 201], "Day": "2026-04-03", "Sheet": 1,
            "Wishes": [{ "c": 1027, "m": 3, "v": 20, "u": "2026-04-05T09:00:00" }]
          },
          "Bingo": { "Values": [0, 3, 1, 0, 0, 0, 0, 2, 0], "Cleared": 192 },
          "Friends": {
            "3": {
              "h": "2026-04-03T20:00:00", "b": "2026-04-02T10:00:00", "c": "2026-04-03", "t": "2026-04-03",
              "g": "2026-04-01", "n": 1, "p": 120
            }
          },
          "Gifts": {
            "Waiting": [{ "f": 5, "w": "2026-04-03T21:00:00" }], "Sent": [{ "f": 3, "w": "2026-04-01T12:00:00" }],
            "Received": [{ "f": 9, "w": "2026-03-20T12:00:00" }]
          },
          "Invites": { "Count": 4, "CountToday": 1, "Day": "2026-04-03", "Invited": [2, 7] },
          "VisitorTurn": 1, "GachaPoints": 30, "GachaBoxes": [{ "b": 2, "d": { "1029": 1 } }],
          "Events": [
            {
              "Id": 4, "IsCompleted": true, "Mission": 2, "Point": 900, "Star": 3, "Level": 5,
              "BossHp": 40, "Keys": [1, 0, 2], "ToSend": 6, "FromFriends": 1
            }
          ],
          "JoinedEvent": 4, "Showdown": { "Id": 2, "Team": 1, "Points": 5000, "ResultShown": true },
          "Play": {
            "Token": "a1b2", "Mode": 1, "Boosts": 5, "Friend": 3, "FriendCharacter": 1002,
            "Since": "2026-04-04T08:49:00", "IsExtended": true
          },
          "Battles": { "Wins": 3, "Losses": 5, "LastOpponent": "hana" },
          "Orders": [{ "i": "0f", "w": "2026-04-01T08:00:00", "p": "munyora_opal_006" }]
        }
        """u8;

    /// <summary>For a start with the curves of Mio's time, so that she is as far as she was.</summary>
    public static GameServerOptions WithCurvesOfThen(GameServerOptions options) =>
        options with
        {
            MasterFolder = TestMaster.CopyWith(
                options.DataFolder,
                "levels.json",
                """
                {
                  "player": [0, 100, 500, 1140, 2060, 3250, 4720, 6480],
                  "character": [0, 45, 170, 365, 625, 960, 1355, 1815, 2340, 2925, 3575, 4285, 5055, 5885, 6775],
                  "skill": [0, 10, 30, 60, 100],
                  "intimacy": [0, 5000, 15000],
                  "caps": [{ "level": 5, "price": 500 }, { "level": 10, "price": 1500 }, { "level": 15 }],
                  "expPerSkillTicket": 5
                }
                """
            ),
        };

    /// <summary>The same present and bonds, as they were stored before and since rows have lost their names.</summary>
    public static ReadOnlySpan<byte> RowsWithNames =>
        """
        {
          "Presents": { "Waiting": [{ "i": 41, "t": 9, "o": 2, "a": 7, "r": 11, "f": 3, "w": 71180100, "b": true }] },
          "Friends": {
            "3": { "h": 71179200, "f": 71170000, "b": 71056800, "c": 823, "t": 822, "g": 821, "n": 1, "p": 120 },
            "4": { "b": 71056801 }
          }
        }
        """u8;

    /// <summary>
    /// Values are told apart by position alone here, so order and gaps matter. The present's row
    /// follows i, t, o, a, r, w, f, b: 71180100 stands before the 3 of "f", unlike in the named
    /// form, and true has become 1. The friends' rows follow h, f, b, c, t, g, n, p. Friend 4 has
    /// only "b", the third place, so two zeros hold the places of "h" and "f", and the five places
    /// after it are left off. A value changed in one document has to change in the other, or the
    /// two no longer describe the same rows.
    /// </summary>
    public static ReadOnlySpan<byte> RowsWithoutNames =>
        """
        {
          "Presents": { "Waiting": [[41, 9, 2, 7, 11, 71180100, 3, 1]] },
          "Friends": { "3": [71179200, 71170000, 71056800, 823, 822, 821, 1, 120], "4": [0, 0, 71056801] }
        }
        """u8;
}
