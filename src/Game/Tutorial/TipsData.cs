namespace Lumo;

/// <summary>One tip of the loading screen.</summary>
public sealed class TipsData : BaseData<TipsData>
{
    public int ID { get; set; }
    public int Type { get; set; }
    public int SubType { get; set; }
    public bool IsImage { get; set; }
    public string FileName { get; set; } = "";
    public string Comment { get; set; } = "";

    public override TipsData SetData(DBResult r)
    {
        ID = r.GetValue("ID", 0);
        Type = r.GetValue("TYPE", 0);
        SubType = r.GetValue("SUB_TYPE", 0);
        IsImage = r.GetValue("IS_IMAGE", 0) == 1;
        FileName = r.GetValue("FILE_NAME", "");
        Comment = r.GetValue("COMMENT", "");
        return this;
    }
}
