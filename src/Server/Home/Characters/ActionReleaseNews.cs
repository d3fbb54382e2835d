namespace Server.Features;

/// <summary>Announces the actions that characters have learnt since the last visit.</summary>
sealed class ActionReleaseNews : IHomeNews
{
    public void Tell(Call call)
    {
        if (!call.Player.SeesHomeNews())
            return;
        call.Reply["CHARACTER_ACTION_RELEASE_LIST"] = call
            .Player.Releases.Select(release => new Reply { ["ID"] = release.Character, ["LV"] = release.Level })
            .ToArray();
        call.Player.Releases.Clear();
    }
}
