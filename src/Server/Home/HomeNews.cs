namespace Server.Features;

/// <summary>What the home screen tells only once: the rewards of a new day and a new week, and new tricks.</summary>
sealed class HomeNews(Call call)
{
    /// <summary>The home screen shows no news before this step of the tutorial, so they wait.</summary>
    const int FirstStep = 130;
    const int OpalsPerDay = 5;

    readonly PlayerRecord _player = call.Player;
    readonly DateOnly _today = call.Today();

    public void Write()
    {
        var isReady = _player.TutorialStep >= FirstStep;
        var isNewDay = isReady && _today.IsNewSince(_player.Logins.Last);
        var isNewWeek = isReady && _player.Scores.RankingPaid != _player.Scores.Monday;
        call.Reply["FIRST_LOGIN_TODAY"] = isNewDay.AsFlag();
        call.Reply["ALL_LOGIN_BONUS"] = LoginBonus(isNewDay);
        call.Reply["SPECIAL_LOGIN_BONUS_OPENNING"] = 0;
        call.Reply["CURRENT_SPECIAL_LOGIN_BONUS_ID"] = 0;
        call.Reply["RANKING_SCORE_REWARD"] = isNewWeek ? LastWeek() : new() { ["IS_FIRST_LOGIN_THIS_WEEK"] = 0 };
        if (isReady)
        {
            WriteBoughtOpals();
            WriteReleases();
        }
    }

    Reply LoginBonus(bool isNewDay)
    {
        var (days, logins) = (call.Master.Home.LoginDays, _player.Logins);
        if (isNewDay)
        {
            logins.Last = _today;
            logins.Day = logins.Day % days.Length + 1;
            _player.Presents.Add(days[logins.Day - 1].Reward, PresentReason.RegularLogin, call.Now);
        }
        var reply = new Reply
        {
            ["REGULAR_LOGIN_BONUS_CONTINUE_DAY"] = logins.Day,
            ["SPECIAL_LOGIN_BONUS_CONTINUE_DAY"] = 0,
        };
        // The list alone makes the client show the bonus.
        if (isNewDay)
            reply["REGULAR_LOGIN_BONUS_LIST"] = days.Select(day => Day(day.Reward, day.Message)).ToArray();
        return reply;
    }

    /// <summary>Last week's places and what they are worth to the player.</summary>
    Reply LastWeek()
    {
        var (scores, ranking) = (_player.Scores, call.Master.Ranking);
        scores.RankingPaid = scores.Monday;
        var rows = call
            .Master.Friends.Values.Select(friend =>
                (friend.Mid, Score: FriendWeek.Best(friend, scores.Monday.AddDays(-7)))
            )
            .Append((_player.Mid, Score: scores.BestOfLastWeek))
            .Where(row => row.Score > 0)
            .OrderByDescending(row => row.Score)
            .ToList();
        var place = rows.FindIndex(row => row.Mid == _player.Mid);
        if (place >= 0 && place < ranking.Places.Length)
            PayCoins(ranking.Places[place], PresentReason.Ranking);
        var reward = ranking.Scores.LastOrDefault(step => step.Score <= scores.BestOfLastWeek);
        if (reward is not null)
            PayCoins(reward.Coins, PresentReason.Score);
        return new()
        {
            ["IS_FIRST_LOGIN_THIS_WEEK"] = 1,
            ["PREVIOUS_RANKING"] = rows.Select((row, index) => Place(index + 1, row.Mid, row.Score)).ToArray(),
            ["REWARD_SCORE"] = new Reply
            {
                ["SCORE_THRESHOLD"] = reward?.Score ?? 0,
                ["REWARD_AMOUNT"] = reward?.Coins ?? 0,
            },
        };
    }

    /// <summary>The daily part of a pack that was bought with money.</summary>
    void WriteBoughtOpals()
    {
        var logins = _player.Logins;
        if (logins.OpalsToCome == 0 || !_today.IsNewSince(logins.LastOpals))
            return;
        var opals = new Reward { Type = ObjectType.Opal, Amount = Math.Min(OpalsPerDay, logins.OpalsToCome) };
        logins.OpalsToCome -= opals.Amount;
        logins.OpalDays++;
        logins.LastOpals = _today;
        _player.Presents.Add(opals, PresentReason.Login, call.Now);
        call.Reply["LOGIN_BONUS_ID"] = 1;
        call.Reply["LOGIN_BONUS_DAYS"] = logins.OpalDays;
        call.Reply["LOGIN_BONUS_NAME"] = "VIPログインボーナス";
        call.Reply["LOGIN_BONUS_OBJECT_TYPE"] = (int)opals.Type;
        call.Reply["LOGIN_BONUS_OBJECT_ID"] = opals.Id;
        call.Reply["LOGIN_BONUS_AMOUNT"] = opals.Amount;
        call.Reply["LOGIN_BONUS_EXP"] = 0;
        call.Reply["LOGIN_BONUS_SKILL_EXP"] = 0;
    }

    void WriteReleases()
    {
        call.Reply["CHARACTER_ACTION_RELEASE_LIST"] = _player
            .Releases.Select(release => new Reply { ["ID"] = release.Character, ["LV"] = release.Level })
            .ToArray();
        _player.Releases.Clear();
    }

    void PayCoins(int amount, PresentReason reason) =>
        _player.Presents.Add(new() { Type = ObjectType.Coin, Amount = amount }, reason, call.Now);

    static Reply Day(Reward reward, string message) =>
        new()
        {
            ["OBJECT_TYPE"] = (int)reward.Type,
            ["OBJECT_ID"] = reward.Id,
            ["AMOUNT"] = reward.Amount,
            ["MESSAGE"] = message,
        };

    static Reply Place(int rank, string mid, long score) =>
        new()
        {
            ["RANK"] = rank,
            ["MID"] = mid,
            ["SCORE"] = score,
        };
}
