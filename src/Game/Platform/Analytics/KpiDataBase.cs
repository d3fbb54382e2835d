using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Unicode;

namespace Lumo;

/// <summary>
/// One event for the analytics. Its members that begin with L_ are what is sent, in their order. Whoever has something
/// to report makes a record once, fills it before each sending, and gets it back empty.
/// </summary>
public abstract class KpiDataBase(KpiEventName eventName)
{
    static readonly JsonSerializerOptions JsonOptions = new()
    {
        WriteIndented = true,
        Encoder = JavaScriptEncoder.Create(UnicodeRanges.All),
    };

    [JsonIgnore]
    public KpiEventName EventName { get; } = eventName;

    /// <summary>The player's level.</summary>
    [JsonPropertyOrder(-1)]
    public string L_ULV { get; private set; } = "";

    /// <summary>When the record was written, by this device's clock.</summary>
    [JsonPropertyOrder(-1)]
    public string L_CDT { get; private set; } = "";

    /// <summary>The record as it is sent. Reading it fills in the level and the time first.</summary>
    [JsonIgnore]
    public string JsonData
    {
        get
        {
            OnGetJsonData();
            return JsonSerializer.Serialize(this, GetType(), JsonOptions);
        }
    }

    protected static DataAdapter Data => Common.Inst.Data;

    /// <summary>Sends the record, and empties it for its next use.</summary>
    public void Send() => DorvKpiCollectApi.CreateApi().SendEventData(this);

    public abstract void Clear();

    protected virtual void OnGetJsonData()
    {
        L_ULV = ToText(Common.Inst?.Data?.User.LV ?? 1);
        L_CDT = Time.Date.ToString("yyyyMMdd HHmmss", CultureInfo.InvariantCulture);
    }

    protected static string ToText(int number) => number.ToString(CultureInfo.InvariantCulture);

    protected static string ConvertBoolToStr(bool isTrue) => isTrue ? "Y" : "N";
}
