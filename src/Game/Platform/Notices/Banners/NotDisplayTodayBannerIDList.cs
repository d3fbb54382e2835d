using System.Text.Json;
using System.Text.Json.Serialization;

namespace Lumo;

/// <summary>The banners that the player has sent away for one day of the server's. It is kept in the app's settings.</summary>
public sealed class NotDisplayTodayBannerIDList
{
    static readonly JsonSerializerOptions Strict = new() { RespectNullableAnnotations = true };

    [JsonPropertyName("recordedTime")]
    public string RecordedTime { get; set; } = DateText.Format(Now);

    [JsonPropertyName("noticeIDList")]
    public List<string> NoticeIDList { get; set; } = [];

    static DateTime Now => Common.Inst.Data.ServerTime;

    /// <summary>A text that is empty or can't be read gives a new list.</summary>
    public static NotDisplayTodayBannerIDList CreateFromJson(string? json)
    {
        if (string.IsNullOrEmpty(json))
            return new();
        try
        {
            return JsonSerializer.Deserialize<NotDisplayTodayBannerIDList>(json, Strict) ?? new();
        }
        catch (JsonException)
        {
            Log.Warning("the list of hidden banners can't be read, and begins anew");
            return new();
        }
    }

    public string ToJson() => JsonSerializer.Serialize(this);

    public void Add(string noticeID) => NoticeIDList.Add(noticeID);

    public bool Contains(string noticeID) => NoticeIDList.Contains(noticeID);

    public bool HasSpannedDays()
    {
        if (DateText.TryParse(RecordedTime, out var recorded))
            return recorded.Date < Now.Date;
        Log.Error("記録した時間のパースに失敗");
        return true;
    }

    /// <summary>On a later day every banner shows again.</summary>
    public void UpdateIfNeeded()
    {
        if (HasSpannedDays())
            (RecordedTime, NoticeIDList) = (DateText.Format(Now), []);
    }
}
