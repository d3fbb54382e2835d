namespace Lumo;

public sealed partial class HeaderController
{
    const int HeartCount = 5;
    const int MaxExtraHearts = 9999;
    const float SecondsPerHeart = 900;

    HeaderHeart[] _hearts = [];
    Label _restTime = null!;

    /// <summary>Shows as many hearts as the player has.</summary>
    public void UpdateAP()
    {
        for (var i = 0; i < HeartCount; i++)
            _hearts[i].IsFull = User.AP > i;
        if (User.AP >= User.APMax)
            User.APRecoverRestTime = 0;
        ShowRestTime();
    }

    /// <summary>Spends a heart for a play. The countdown begins when the server has told of it.</summary>
    public void UseAP()
    {
        if (User.AP < 1)
        {
            Log.Error("APが足りません");
            return;
        }
        User.AP--;
        TellOfHearts(-1);
        _hearts[Math.Min(User.AP, HeartCount - 1)].Spend(isReplaced: User.AP >= HeartCount);
        ShowRestTime();
    }

    /// <summary>Counts down to the next heart, between two replies of the server.</summary>
    internal void Regenerate(float seconds)
    {
        if (User.APRecoverRestTime <= 0)
            return;
        var shownSecond = (int)User.APRecoverRestTime;
        User.APRecoverRestTime -= seconds;
        if (User.APRecoverRestTime < 1)
            AddDueHearts();
        else if ((int)User.APRecoverRestTime != shownSecond)
            ShowRestTime();
    }

    /// <summary>Goes by the clock: no frame of home counts the time of a play, or that of a minimised window.</summary>
    void CatchUpHearts()
    {
        var now = Time.Date;
        Regenerate((float)Math.Max(0, (now - User.APCountedAt).TotalSeconds));
        User.APCountedAt = now;
    }

    void AddDueHearts()
    {
        var before = User.AP;
        for (; User.APRecoverRestTime < 1 && User.AP < User.APMax; User.APRecoverRestTime += SecondsPerHeart)
            User.AP++;
        UpdateAP();
        if (User.AP > before)
            TellOfHearts(User.AP - before);
    }

    /// <summary>Tells the analytics of a heart that a play has cost, or of those that time has brought.</summary>
    private partial void TellOfHearts(int change);

    void ShowRestTime() =>
        _restTime.Text =
            User.AP > HeartCount
                ? $"＋{Math.Clamp(User.AP - User.APMax, 0, MaxExtraHearts):N0}"
                : DateText.MinutesAndSeconds((int)User.APRecoverRestTime);

    void InitAP()
    {
        for (var i = 0; i < HeartCount; i++)
            _hearts[i].Show(isFull: User.AP > i);
    }

    void FindHearts()
    {
        _hearts = [.. Enumerable.Range(1, HeartCount).Select(n => Object.Need<HeaderHeart>($"ImageHeartRed{n}"))];
        _restTime = Object.Need<Label>("TextAP");
    }
}
